// Functions that run in the page. `pageScript` makes them available to later scripts.

export const collapseWhitespace = (text: string) => text.replace(/\s+/g, ' ').trim();
export const findTextNodes = (element: Element) => {
  const found: Text[] = [];
  const texts = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) {
    const text = texts.currentNode as Text;
    if (text.data.trim() && !/^(SCRIPT|STYLE|NOSCRIPT)$/.test(text.parentElement!.tagName)) found.push(text);
  }
  return found;
};
export const getTopElement = (element?: Element) => {
  const { x, y, width, height } = element?.getBoundingClientRect() ?? new DOMRect(0, 0, innerWidth, innerHeight);
  return width > 2 && height > 2 ? document.elementFromPoint(x + width / 2, y + height / 2) : null;
};
/** Whether a tap on the center hits it, or its frame. */
export const isTappable = (element: Element) => {
  const at = getTopElement(element);
  const { parentElement: parent } = element;
  return !!at && (element.contains(at) || at === parent || at === parent?.parentElement);
};
/** Waits for all animations, except endless ones. */
export const waitForAnimations = async () => {
  const moves = document.getAnimations().filter(({ effect }) => effect!.getComputedTiming().endTime !== Infinity);
  await Promise.allSettled(moves.map(({ finished }) => finished));
};
const __name = (work: unknown) => work;
/** Must run in each page first. The TypeScript runner adds `__name` calls to named functions. */
export const pageScript = Object.entries({ __name, collapseWhitespace, findTextNodes, getTopElement, isTappable })
  .map(([name, work]) => `globalThis.${name} = ${work};`)
  .join('\n');
