export const typeface = 'Circular';
/** They lie in the app. */
export const fetchLetters = () => {};
