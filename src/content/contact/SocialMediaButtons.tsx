import { StyleSheet } from 'react-native';
import type { SocialMedia } from '@/core/settings';
import { IconButton } from '@/ui/IconButton';
import { LormoIcons } from '@/ui/LormoIcons';
import { LormoImages, Palette } from '@/ui/theme';
import { WhiteCard } from './WhiteCard';

const networks = [
  ['fb', 'facebook', 'Facebook'],
  ['tw', 'twitter', 'Twitter'],
  ['ig', 'instagram', 'Instagram'],
  ['yt', 'youtube', 'YouTube'],
] as const;

interface Props {
  readonly onPressSocial: (network: keyof typeof SocialMedia) => unknown;
}
export const SocialMediaButtons = ({ onPressSocial }: Props) => (
  <WhiteCard style={styles.row}>
    {networks.map(([key, glyph, name]) => (
      <IconButton key={key} label={name} wrapperStyle={styles.disc} onPress={() => onPressSocial(key)}>
        <LormoIcons name={glyph} size={LormoImages.large} style={{ color: Palette.onColor }} />
      </IconButton>
    ))}
  </WhiteCard>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 10 },
  disc: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: Palette.action,
  },
});
