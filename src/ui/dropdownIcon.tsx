import { LormoIcons } from './LormoIcons';
import { Palette } from './theme';

/** For fields that open a list. */
export const dropdownIcon = <LormoIcons name="chevron_down" size={14} style={{ color: Palette.muted }} />;
