export const fontFamily = 'Circular';
/** No-op: bundled fonts */
export const loadFonts = () => {};
