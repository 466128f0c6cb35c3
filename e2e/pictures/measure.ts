import { collapseWhitespace, findTextNodes, isTappable } from '../pageFunctions';

/** Finds small touch targets, fonts below 11 and clipped texts in view. Runs in the page. */
export function measure() {
  const name = (element: Element) =>
    collapseWhitespace(element.getAttribute('aria-label') || element.textContent || element.tagName).slice(0, 40);
  const roles = ['button', 'tab', 'radio', 'checkbox', 'switch', 'menuitem', 'slider'];
  const controls = document.querySelectorAll(`button, select, input, a, ${roles.map((role) => `[role=${role}]`)}`);
  const small = [...controls].flatMap((control) => {
    const { width, height } = control.getBoundingClientRect();
    const isSmall = (width < 43.5 || height < 43.5) && isTappable(control);
    return isSmall
      ? `touch target below 44 points: ${Math.round(width)} x ${Math.round(height)}  ${name(control)}`
      : [];
  });
  const texts = new Set(findTextNodes(document.body).map(({ parentElement }) => parentElement!));
  const written = [...texts].filter(isTappable).flatMap((text) => {
    const { fontSize, fontFamily, overflowX } = getComputedStyle(text);
    const isSmall = Number.parseFloat(fontSize) < 11 && !fontFamily.includes('lormofont');
    const isCut = text.clientWidth > 0 && text.scrollWidth > text.clientWidth + 1 && overflowX !== 'visible';
    return [isSmall ? `font below 11: ${fontSize}  ${name(text)}` : [], isCut ? `clipped: ${name(text)}` : []].flat();
  });
  return [...new Set([...small, ...written])];
}
