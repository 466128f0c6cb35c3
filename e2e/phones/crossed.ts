import type { Place } from './layout';
import { nameOf } from './phone';

/** Where a text's letters are, in a box that may be wider. */
function lettersOf({ node, x, y, width, height, text }: Place) {
  const wide = Math.min(width, text!.widest);
  const { textAlign } = node.props;
  const aside = textAlign === 'right' ? width - wide : textAlign === 'center' ? (width - wide) / 2 : 0;
  return { left: x + aside, right: x + aside + wide, top: y, bottom: y + height };
}
const holdersOf = (place: Place): readonly Place[] => (place.holder ? [place.holder, ...holdersOf(place.holder)] : []);
/** A ground of its own lies between a place and what was drawn before. */
function covers(place: Place, before: Place) {
  const shared = new Set(holdersOf(before));
  return holdersOf(place).some((one) => !shared.has(one) && one.node.props.backgroundColor !== undefined);
}

/** Texts that are written over each other. */
export function crossed(places: readonly Place[]): readonly string[] {
  const texts = places.filter(({ text, width, holder }) => text && width > 0 && holder!.width > 2);
  const boxes = texts.map(lettersOf);
  return texts.flatMap((place, index) => {
    const own = boxes[index]!;
    const at = boxes.slice(0, index).findIndex(({ left, right, top, bottom }, before) => {
      const across = Math.min(right, own.right) - Math.max(left, own.left);
      const down = Math.min(bottom, own.bottom) - Math.max(top, own.top);
      return across > 3 && down > 4 && !covers(place, texts[before]!);
    });
    const names = [place, texts[at]].map((one) => one && nameOf(one.node).slice(0, 40));
    return at < 0 || !names.every(Boolean) ? [] : `"${names[0]}" is written over "${names[1]}"`;
  });
}
