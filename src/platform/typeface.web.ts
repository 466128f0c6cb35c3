/** Until its letters have come, the phone's own stand in; else some browsers take Times. */
export const typeface = 'Circular, system-ui, sans-serif';
/** Asked for once the scripts are there: earlier they would hold them up. */
export const fetchLetters = () => {
  for (const font of ['1em Circular', '1em lormofont']) document.fonts.load(font).catch(() => undefined);
};
