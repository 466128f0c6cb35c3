/** System fonts until the web font has loaded; some browsers would use Times. */
export const fontFamily = 'Circular, system-ui, sans-serif';
/** Called after the scripts have loaded, so as not to delay them. */
export const loadFonts = () => {
  for (const font of ['1em Circular', '1em lormofont']) document.fonts.load(font).catch(() => undefined);
};
