/*
 * Draws people as SVG strings from a `Look`, which holds colours and haircut, and a `Pose`, which
 * holds joint positions. `person` fills in missing joints, turns arms and legs into tapered
 * outlines with `limb`, and stacks the parts from the far side to the near side. `friends` places
 * three such figures as a group, while `bust` is a separate front view that shares only the
 * `Look`. Coordinates are relative to the floor below the hips, with y negative upwards.
 */
import { C, dot, type Joint, limb, path, placeDrawing } from './shapes.ts';

type Point = readonly [x: number, y: number];

interface Look {
  readonly skin: string;
  readonly skinShade: string;
  readonly hair: string;
  /**
   * Picks one entry from the hair tables in `head` and `bust`, so a new cut needs a drawing in
   * each of them.
   */
  readonly cut: 'short' | 'long' | 'bun' | 'curly';
  readonly top: string;
  readonly topShade: string;
  readonly legs: string;
  readonly legsShade: string;
  readonly shoes: string;
}

interface Pose {
  /** Elbow and hand of the front and the back arm. */
  readonly near?: readonly [Point, Point];
  readonly far?: readonly [Point, Point];
  /** Knee and ankle. */
  readonly nearLeg?: readonly [Point, Point];
  readonly farLeg?: readonly [Point, Point];
  /**
   * Moving only the hip takes the neck, the arms and the tops of the legs along, since their
   * defaults are derived from it.
   */
  readonly hip?: Point;
  readonly neck?: Point;
  /** Tilt of the head in degrees. */
  readonly nod?: number;
  /** Object in the front hand, drawn below the fingers. */
  readonly held?: string;
}

const light = { skin: '#F8CDB0', skinShade: '#EBB292' };
const tan = { skin: '#E3A780', skinShade: '#CC8C64' };
const brown = { skin: '#A06A48', skinShade: '#865436' };

/**
 * `satisfies` checks each entry against `Look` but keeps the exact keys, so a misspelt name fails
 * to compile.
 */
export const people = {
  defne: {
    ...light,
    hair: '#5A2E1F',
    cut: 'long',
    top: C.red,
    topShade: C.redShade,
    legs: C.blue,
    legsShade: '#052F44',
    shoes: C.white,
  },
  emre: {
    ...tan,
    hair: '#2B2230',
    cut: 'short',
    top: C.orange,
    topShade: C.orangeShade,
    legs: C.blue,
    legsShade: '#052F44',
    shoes: C.white,
  },
  maya: {
    ...brown,
    hair: '#2B2230',
    cut: 'bun',
    top: C.white,
    topShade: C.shade,
    legs: C.red,
    legsShade: C.redShade,
    shoes: C.blue,
  },
  can: {
    ...light,
    hair: '#2B2230',
    cut: 'curly',
    top: C.blueSoft,
    topShade: '#4E9DBB',
    legs: C.blue,
    legsShade: '#052F44',
    shoes: C.red,
  },
} satisfies Record<string, Look>;

const bent = ([a, b]: readonly [Point, Point], from: Joint, r1: number, r2: number): Joint[] => [
  from,
  [...a, r1],
  [...b, r2],
];

function head({ skin, skinShade, hair, cut }: Look): string {
  const neck = path('M-5 2h9.500v14q-5 4 -9.500 0z', skinShade);
  const face = `${path('M-10.500 -7a11 11.500 0 0 1 21.500 0v1q0 2 1.800 4q.7 1.300 -1.300 1.600q-.3 8.900 -8.500 9.400q-13.500 0 -13.500 -16z', skin)}`;
  const ear = dot(-3.5, 0, 2.6, skinShade);
  // Hair painted before the face, so that the face covers its inner edge. Short and curly hair
  // have nothing there; their whole shape is in `before`.
  const behind = {
    long: path('M-12 -8q-3 14 -6 30q10 5 19 0l2 -22z', hair),
    bun: dot(-12, -17, 6.5, hair),
    short: '',
    curly: '',
  }[cut];
  const before = {
    long: path('M-14 14q-4 -34 13 -35q13 -1 13.500 11q-9 2 -13.500 -1q1 7 -2 11q-2 5 -1 14z', hair),
    bun: path('M-12 2q-4 -22 11 -23q13 0 13.500 11q-9 1 -14 0q-1 3 -2 7q-4 -1 -5 4q-2 2 -3.500 1z', hair),
    short: path('M-11 4q-6 -24 10 -26q14 -1 13 12q-7 -2 -13 -1q-2 3 -2 7q-4 -1 -5 4q-1 3 -3 4z', hair),
    curly: `${[
      [-1, -14, 6],
      [-9, -7, 5],
      [-10, -13, 5.5],
      [-4, -19, 6],
      [4, -20, 6],
      [9, -14, 5.5],
    ]
      .map(([x, y, r]) => dot(x!, y!, r!, hair))
      .join('')}${path('M-11 2q-5 -4 -2 -12l22 -6v5q-8 -1 -12 1q-1 3 -1 6q-5 -1 -5 4z', hair)}`,
  }[cut];
  return placeDrawing(0, 0, 1.08, neck + behind + face + before + ear);
}

/** Head and shoulders from the front, 64 by 64. */
export function bust({ skin, skinShade, hair, cut, top, topShade }: Look): string {
  // Long hair is painted first, behind the shoulders, and hides the ears, so these are left out.
  const isLong = cut === 'long';
  return [
    isLong ? path('M17 48Q13 10 32 10Q51 10 47 48Q43 52 38 49H26Q21 52 17 48Z', hair) : '',
    path('M8 68Q8 50 25 47H39Q56 50 56 68Z', top),
    path('M39 47Q56 50 56 68H46Q47 54 39 47Z', topShade),
    path('M27 36H37V46Q37 51 32 51Q27 51 27 46Z', skinShade),
    isLong ? '' : dot(21.5, 29, 2.8, skinShade) + dot(42.5, 29, 2.8, skinShade),
    path('M21.500 24Q21.500 15 32 15Q42.500 15 42.500 24V29Q42.500 41 32 41Q21.500 41 21.500 29Z', skin),
    {
      long: path('M20.500 31Q17 12 32 12Q47 12 43.500 31Q42 22 34 17.500Q29 26 20.500 31Z', hair),
      short: path(
        'M20.500 28Q17 11 32 11Q36 9 40 12Q47 15 43.500 28Q42.500 25 42 21Q34 22.500 29 19Q26 22 22.500 22Q21.800 25 20.500 28Z',
        hair,
      ),
      curly: [
        [21, 21, 4.5],
        [22, 15.5, 5],
        [27.5, 11.5, 5.5],
        [34, 10.5, 5.5],
        [40, 14, 5],
        [43, 20, 4.5],
        [32, 15, 5],
      ]
        .map(([x, y, r]) => dot(x!, y!, r!, hair))
        .join(''),
      bun: dot(32, 8, 6, hair) + path('M20.500 29Q17 12 32 12Q47 12 43.500 29Q42 20 32 19Q22 20 20.500 29Z', hair),
    }[cut],
  ].join('');
}

/** A person facing right, about 170 high. Origin: the floor below the hips. */
export function person(look: Look, pose: Pose = {}): string {
  // The defaults build on each other, so this order matters: the hip at (0, -82) gives a neck at
  // (1, -138), which gives a front elbow at (-8, -104) and hand at (-2, -78).
  const hip = pose.hip ?? [0, -82];
  const neck = pose.neck ?? [hip[0] + 1, hip[1] - 56];
  const near = pose.near ?? [
    [neck[0] - 9, neck[1] + 34],
    [neck[0] - 3, neck[1] + 60],
  ];
  const far = pose.far ?? [
    [neck[0] + 12, neck[1] + 32],
    [neck[0] + 17, neck[1] + 56],
  ];
  // Only x follows the hip. Knee and ankle keep their heights, so a lowered hip leaves the feet on
  // the floor: the sole is 7 below the ankle, and -7 + 7 = 0.
  const nearLeg = pose.nearLeg ?? [
    [hip[0] - 4, -44],
    [hip[0] - 7, -7],
  ];
  const farLeg = pose.farLeg ?? [
    [hip[0] + 7, -44],
    [hip[0] + 8, -7],
  ];
  const leg = (joints: readonly [Point, Point], x: number, color: string) => {
    const [[kx, ky], [ax, ay]] = joints;
    // Degrees by which the lower leg departs from vertical; 0 means the ankle is right below the
    // knee. A knee at (-8, -44) and an ankle at (-24, -12) give 116.6 - 90 = 26.6, so the shoe
    // turns by 0.6 of that, about 16, and the heel lifts. Below 12 the shoe stays flat.
    const lean = (Math.atan2(ay - ky, ax - kx) * 180) / Math.PI - 90;
    const turn = Math.abs(lean) < 12 ? 0 : lean * 0.6;
    return `${placeDrawing(ax, ay, 1, path('M-5 -4h9.500q1.500 5 7.500 6q5 1 5 5h-19q-3 0 -3 -3z', look.shoes), turn)}${limb(bent(joints, [hip[0] + x, hip[1] + 2, 10], 7.5, 5), color)}`;
  };
  const arm = (joints: readonly [Point, Point], from: Joint, sleeve: string, edge = '') => {
    const [[ex, ey], [hx, hy]] = joints;
    // The sleeve ends 74% of the way from elbow to hand. The skin starts at the same point but is
    // narrower there, 3.4 against 4.8, and the sleeve is painted over it, which hides the joint.
    const cuff: Point = [ex + (hx - ex) * 0.74, ey + (hy - ey) * 0.74];
    const cloth = [from, [ex, ey, 5.6], [...cuff, 4.8]] as const;
    // The same sleeve in a darker colour, moved slightly right and down and painted first, so only
    // a thin rim shows. Without `edge` this is an empty string and adds nothing.
    const shade = edge && placeDrawing(1.8, 0.8, 1, limb(cloth, edge));
    return `${shade}${limb(
      [
        [...cuff, 3.4],
        [hx, hy, 4.6],
      ],
      look.skin,
    )}${limb(cloth, sleeve)}`;
  };
  // Turns the trunk about the neck so that it points at the hip. The trunk doesn't stretch: it is
  // 62 long for a usual distance of 56, so a pose should keep neck and hip about that far apart.
  const spine = (Math.atan2(hip[1] - neck[1], hip[0] - neck[0]) * 180) / Math.PI - 90;
  const trunk = 'M-6 1Q-16 3 -17 15L-15 56Q-15 62 -9 62H10Q15 62 15 56L16 15Q15 3 6 1Z';
  // Painted from back to front: the trunk covers the tops of the legs and the far shoulder, and
  // the near arm comes last so that its fingers close over `held`. That drawing isn't moved to the
  // hand; it must already be in the person's coordinates.
  return [
    arm(far, [neck[0] + 9, neck[1] + 10, 6], look.topShade),
    leg(farLeg, 4, look.legsShade),
    leg(nearLeg, -2, look.legs),
    placeDrawing(neck[0], neck[1], 1, path(trunk, look.top), spine),
    placeDrawing(neck[0] + 1, neck[1] - 12, 1, head(look), pose.nod ?? 0),
    pose.held ?? '',
    arm(near, [neck[0] - 7, neck[1] + 10, 7], look.top, look.topShade),
  ].join('');
}

/** Three friends arm in arm, the outer two waving. `spots`: middle, left and right. */
export const friends = (scale: number, spots: readonly (readonly [x: number, y: number])[]) => {
  const [middle = [0, 0], left = [0, 0], right = [0, 0]] = spots;
  // `hand` goes in as the elbow and `raised` as the hand. The far arm reaches towards the middle
  // friend.
  const waving = (look: Look, hand: readonly [number, number], raised: readonly [number, number]) =>
    person(look, {
      near: [hand, raised],
      far: [
        [22, -116],
        [36, -112],
      ],
    });
  // The middle friend comes first and so stands behind the others. The right one is mirrored,
  // which turns a hand at x -28 into +28, so he waves outwards too.
  return [
    placeDrawing(
      ...middle,
      scale,
      person(people.can, {
        near: [
          [-26, -128],
          [-52, -120],
        ],
        far: [
          [26, -128],
          [50, -120],
        ],
      }),
    ),
    placeDrawing(...left, scale, waving(people.defne, [-24, -146], [-30, -176])),
    placeDrawing(...right, scale, waving(people.emre, [-22, -148], [-28, -178]), 0, -1),
  ];
};
