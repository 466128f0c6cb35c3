// Functions that run in the page: `known` takes them there, for those that are sent to it later.

export const tidy = (text: string) => text.replace(/\s+/g, ' ').trim();
export const textsIn = (element: Element) => {
  const found: Text[] = [];
  const texts = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) {
    const text = texts.currentNode as Text;
    if (text.data.trim() && !/^(SCRIPT|STYLE|NOSCRIPT)$/.test(text.parentElement!.tagName)) found.push(text);
  }
  return found;
};
export const inMiddle = (element?: Element) => {
  const { x, y, width, height } = element?.getBoundingClientRect() ?? new DOMRect(0, 0, innerWidth, innerHeight);
  return width > 2 && height > 2 ? document.elementFromPoint(x + width / 2, y + height / 2) : null;
};
/** Whether a finger in its middle meets it, or its frame. */
export const isReached = (element: Element) => {
  const at = inMiddle(element);
  const { parentElement: parent } = element;
  return !!at && (element.contains(at) || at === parent || at === parent?.parentElement);
};
/** Ends once nothing slides or fades any more; what waits may move on for ever. */
export const settled = async () => {
  const moves = document.getAnimations().filter(({ effect }) => effect!.getComputedTiming().endTime !== Infinity);
  await Promise.allSettled(moves.map(({ finished }) => finished));
};
const __name = (work: unknown) => work;
/** A script that each page must have run. The runner of TypeScript adds `__name` to whatever has a name. */
export const known = Object.entries({ __name, tidy, textsIn, inMiddle, isReached })
  .map(([name, work]) => `globalThis.${name} = ${work};`)
  .join('\n');
