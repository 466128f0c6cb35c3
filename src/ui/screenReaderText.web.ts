import type * as Phone from './screenReaderText';

/** No-op: in browsers, screen readers handle symbols. */
export const toScreenReaderText: typeof Phone.toScreenReaderText = (text) => text;
export const getScreenReaderProps: typeof Phone.getScreenReaderProps = () => ({});
