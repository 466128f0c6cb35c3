import type { Place } from './layout';
import { type Drawn, nameOf } from './phone';

// What a finger meets on a page: whether it has room on everything that can be pressed

/** As wide and high as a finger needs it, less what rounding takes. */
const finger = 43.5;

interface Area {
  readonly x: number;
  readonly y: number;
  readonly right: number;
  readonly bottom: number;
}
const sizeOf = ({ x, y, right, bottom }: Area) => Math.min(right - x, bottom - y);

/** Buttons, texts that are links, and fields. */
const isTarget = ({ name, props }: Drawn) =>
  (props.onClick || props.isPressable || /TextInput/.test(name)) && !props.accessibilityState?.disabled;

/** Where it hears the finger: also beside it, but not where something around it cuts it off. */
function areaOf({ node, x, y, width, height, holder }: Place): Area {
  const slop = node.props.hitSlop ?? {};
  const { left = 0, top = 0, right = 0, bottom = 0 } = typeof slop === 'number' ? sides(slop) : slop;
  let area: Area = { x: x - left, y: y - top, right: x + width + right, bottom: y + height + bottom };
  for (let box = holder; box && !isScroller(box); box = box.holder)
    if (box.node.props.overflow === 'hidden')
      area = {
        x: Math.max(area.x, box.x),
        y: Math.max(area.y, box.y),
        right: Math.min(area.right, box.x + box.width),
        bottom: Math.min(area.bottom, box.y + box.height),
      };
  return area;
}
const sides = (all: number) => ({ left: all, top: all, right: all, bottom: all });

const isScroller = ({ node }: Place) => /ScrollView$/.test(node.name);
const scrollerOf = ({ holder }: Place): Place | undefined =>
  !holder || isScroller(holder) ? holder : scrollerOf(holder);
/** No finger gets there, or it is only for those: the ground beside a window. */
const isDeaf = (place?: Place): boolean =>
  !!place &&
  (place.node.props.pointerEvents === 'none' ||
    place.node.props.opacity === 0 ||
    place.node.props.importantForAccessibility === 'no-hide-descendants' ||
    !!place.node.props.accessibilityElementsHidden ||
    isDeaf(place.holder));

/** The largest part of it that the other leaves free. */
function beside(area: Area, other: Area): Area {
  const isApart = other.right <= area.x || other.x >= area.right || other.bottom <= area.y || other.y >= area.bottom;
  if (isApart) return area;
  const parts = [
    { ...area, right: other.x },
    { ...area, x: other.right },
    { ...area, bottom: other.y },
    { ...area, y: other.bottom },
  ];
  return parts.reduce((best, part) => (sizeOf(part) > sizeOf(best) ? part : best));
}

export function fingers(places: readonly Place[]): readonly string[] {
  const targets = places
    .filter((place) => isTarget(place.node) && place.width > 0 && place.height > 0 && !isDeaf(place))
    .map((place) => ({ name: nameOf(place.node), area: areaOf(place), scroller: scrollerOf(place) }));
  return targets.flatMap(({ name, area, scroller }, index) => {
    // What is drawn later lies above
    const above = targets.slice(index + 1).filter((other) => other.scroller === scroller);
    const { x, y, right, bottom } = above.reduce((left, other) => beside(left, other.area), area);
    const [width, height] = [Math.round(right - x), Math.round(bottom - y)];
    return sizeOf({ x, y, right, bottom }) < finger
      ? [`"${name.slice(0, 60)}" leaves a finger ${width} x ${height} points`]
      : [];
  });
}
