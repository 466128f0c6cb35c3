import { View } from 'react-native';
import type * as Phone from './FormSection';

/** Lets browsers skip offscreen sections while typing, and gives autofill one `form` per section. */
export const FormSection: typeof Phone.FormSection = ({ isOffscreen, style, ...rest }) => (
  <form onSubmit={(event) => event.preventDefault()} style={{ display: 'contents' }}>
    <View role="group" style={[isOffscreen && far, style]} {...rest} />
  </form>
);
const waits: object = { contentVisibility: 'auto', containIntrinsicSize: 'auto 640px' };
// Room for focus rings, which `content-visibility` would clip
const far = { ...waits, marginHorizontal: -2, paddingHorizontal: 2, paddingBottom: 2 };
