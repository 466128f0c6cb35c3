import type { LayoutBox } from './layout';
import { getAccessibleName, type NativeView } from './phone';

// Checks that all touch targets of a page are large enough

/** The minimum touch target, minus a rounding tolerance. */
const minTargetSize = 43.5;

interface Area {
  readonly x: number;
  readonly y: number;
  readonly right: number;
  readonly bottom: number;
}
const getSmallerSide = ({ x, y, right, bottom }: Area) => Math.min(right - x, bottom - y);

/** Buttons, links and fields. */
const isTarget = ({ name, props }: NativeView) =>
  (props.onClick || props.isPressable || /TextInput/.test(name)) && !props.accessibilityState?.disabled;

/** The touchable area: includes the hit slop, but not what a parent clips. */
function getTouchArea({ node, x, y, width, height, parent }: LayoutBox): Area {
  const slop = node.props.hitSlop ?? {};
  const { left = 0, top = 0, right = 0, bottom = 0 } = typeof slop === 'number' ? sides(slop) : slop;
  let area: Area = { x: x - left, y: y - top, right: x + width + right, bottom: y + height + bottom };
  for (let box = parent; box && !isScroller(box); box = box.parent)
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

const isScroller = ({ node }: LayoutBox) => /ScrollView$/.test(node.name);
const findScroller = ({ parent }: LayoutBox): LayoutBox | undefined =>
  !parent || isScroller(parent) ? parent : findScroller(parent);
/** Whether a view can't be touched, or is only a backdrop for taps. */
const ignoresTouches = (place?: LayoutBox): boolean =>
  !!place &&
  (place.node.props.pointerEvents === 'none' ||
    place.node.props.opacity === 0 ||
    place.node.props.importantForAccessibility === 'no-hide-descendants' ||
    !!place.node.props.accessibilityElementsHidden ||
    ignoresTouches(place.parent));

/** The largest part left by the other area. */
function getUncoveredPart(area: Area, other: Area): Area {
  const isApart = other.right <= area.x || other.x >= area.right || other.bottom <= area.y || other.y >= area.bottom;
  if (isApart) return area;
  const parts = [
    { ...area, right: other.x },
    { ...area, x: other.right },
    { ...area, bottom: other.y },
    { ...area, y: other.bottom },
  ];
  return parts.reduce((best, part) => (getSmallerSide(part) > getSmallerSide(best) ? part : best));
}

export function findSmallTargets(places: readonly LayoutBox[]): readonly string[] {
  const targets = places
    .filter((place) => isTarget(place.node) && place.width > 0 && place.height > 0 && !ignoresTouches(place))
    .map((place) => ({
      name: getAccessibleName(place.node),
      area: getTouchArea(place),
      scroller: findScroller(place),
    }));
  return targets.flatMap(({ name, area, scroller }, index) => {
    // Later elements are on top
    const above = targets.slice(index + 1).filter((other) => other.scroller === scroller);
    const { x, y, right, bottom } = above.reduce((left, other) => getUncoveredPart(left, other.area), area);
    const [width, height] = [Math.round(right - x), Math.round(bottom - y)];
    return getSmallerSide({ x, y, right, bottom }) < minTargetSize
      ? [`"${name.slice(0, 60)}" has a touch target of ${width} x ${height} points`]
      : [];
  });
}
