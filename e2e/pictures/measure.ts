import { isReached, textsIn, tidy } from '../inPage';

/** What is in view and smaller than a finger, written smaller than 11, or cut off. Runs in the page. */
export function measure() {
  const name = (element: Element) =>
    tidy(element.getAttribute('aria-label') || element.textContent || element.tagName).slice(0, 40);
  const roles = ['button', 'tab', 'radio', 'checkbox', 'switch', 'menuitem', 'slider'];
  const controls = document.querySelectorAll(`button, select, input, a, ${roles.map((role) => `[role=${role}]`)}`);
  const small = [...controls].flatMap((control) => {
    const { width, height } = control.getBoundingClientRect();
    const isSmall = (width < 43.5 || height < 43.5) && isReached(control);
    return isSmall ? `smaller than a finger: ${Math.round(width)} x ${Math.round(height)}  ${name(control)}` : [];
  });
  const texts = new Set(textsIn(document.body).map(({ parentElement }) => parentElement!));
  const written = [...texts].filter(isReached).flatMap((text) => {
    const { fontSize, fontFamily, overflowX } = getComputedStyle(text);
    const isSmall = Number.parseFloat(fontSize) < 11 && !fontFamily.includes('lormofont');
    const isCut = text.clientWidth > 0 && text.scrollWidth > text.clientWidth + 1 && overflowX !== 'visible';
    return [
      isSmall ? `letters smaller than 11: ${fontSize}  ${name(text)}` : [],
      isCut ? `cut off: ${name(text)}` : [],
    ].flat();
  });
  return [...new Set([...small, ...written])];
}
