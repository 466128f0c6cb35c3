import { Placeholder } from './Placeholder';

export const SideMenu = (_: object) => <Placeholder />;
