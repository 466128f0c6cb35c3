import { View } from 'react-native';
import type * as Phone from './FormPart';

/**
 * Browsers lay out and paint the whole page for each letter, unless a part may wait until it comes near; and to fill in
 * forms by themselves, they read all fields that lie in the same `form`, or in none.
 */
export const FormPart: typeof Phone.FormPart = ({ isFar, style, ...rest }) => (
  <form onSubmit={(event) => event.preventDefault()} style={{ display: 'contents' }}>
    <View role="group" style={[isFar && far, style]} {...rest} />
  </form>
);
const waits: object = { contentVisibility: 'auto', containIntrinsicSize: 'auto 640px' };
// Room for what is drawn around a focused field, which such a part cuts off
const far = { ...waits, marginHorizontal: -2, paddingHorizontal: 2, paddingBottom: 2 };
