import type { LayoutBox } from './layout';
import { getAccessibleName } from './phone';

/** The bounds of the text itself; its box may be wider. */
function getTextBounds({ node, x, y, width, height, text }: LayoutBox) {
  const wide = Math.min(width, text!.widest);
  const { textAlign } = node.props;
  const aside = textAlign === 'right' ? width - wide : textAlign === 'center' ? (width - wide) / 2 : 0;
  return { left: x + aside, right: x + aside + wide, top: y, bottom: y + height };
}
const getParents = (place: LayoutBox): readonly LayoutBox[] =>
  place.parent ? [place.parent, ...getParents(place.parent)] : [];
/** Whether a background separates a place from one rendered before. */
function isCoveredByBackground(place: LayoutBox, before: LayoutBox) {
  const shared = new Set(getParents(before));
  return getParents(place).some((one) => !shared.has(one) && one.node.props.backgroundColor !== undefined);
}

export function findTextOverlaps(places: readonly LayoutBox[]): readonly string[] {
  const texts = places.filter(({ text, width, parent }) => text && width > 0 && parent!.width > 2);
  const boxes = texts.map(getTextBounds);
  return texts.flatMap((place, index) => {
    const own = boxes[index]!;
    const at = boxes.slice(0, index).findIndex(({ left, right, top, bottom }, before) => {
      const across = Math.min(right, own.right) - Math.max(left, own.left);
      const down = Math.min(bottom, own.bottom) - Math.max(top, own.top);
      return across > 3 && down > 4 && !isCoveredByBackground(place, texts[before]!);
    });
    const names = [place, texts[at]].map((one) => one && getAccessibleName(one.node).slice(0, 40));
    return at < 0 || !names.every(Boolean) ? [] : `"${names[0]}" overlaps "${names[1]}"`;
  });
}
