import type { TextStyle } from 'react-native';
import { fontScale, frameWidth } from '@/platform/window';

/** Reference width of the design. Wider phones scale sizes up. */
const referenceWidth = 375;
const scale = Math.max(1, frameWidth / referenceWidth);
const scaleSize = (size: number) => Math.round(size * scale * 10) / 10;
const scaleSizes = <Name extends string>(sizes: Readonly<Record<Name, number>>) =>
  Object.fromEntries(Object.entries<number>(sizes).map(([name, size]) => [name, scaleSize(size)])) as Readonly<
    Record<Name, number>
  >;

/** Font sizes. New texts should use `Typography` instead. */
export const LormoFonts = scaleSizes({
  xsmall: 11,
  xsmall_1: 11,
  xsmall_2: 12,
  small: 13,
  small_1: 14,
  small_2: 15,
  medium: 16,
  medium_1: 17,
  medium_2: 17.5,
  large: 18,
  xlarge: 24,
  xxlarge: 32,
  xxxlarge: 40,
});
/** Sizes of icons and square images. */
export const LormoImages = scaleSizes({
  xsmall: 12,
  small: 16,
  medium: 20,
  large: 24,
  xlarge: 30,
  xlarge_2: 45,
  xxlarge: 48,
  xxxlarge: 64,
  bgSmall: 100,
  bgSmall_2: 220,
  bgMedium: 250,
});

/** Padding of pages and sheets, and gaps between groups, between fields and below labels. */
export const Spacing = { edge: 16, sheet: 20, group: 24, field: 12, label: 5 } as const;
/** Corner radii. */
export const Radius = { field: 5, card: 12, popup: 16, sheet: 20 } as const;

/** Scales a width with the font size: `flexBasis: scaleWithFont(120)`. */
export const scaleWithFont = (width: number) => width * fontScale;

/** The largest font scale of titles and of labels in bars, menus, tabs and calendars, which have little room. */
export const maxLabelScale = 1.5;

/** All colours. Screens use `Palette`, which names them by purpose. */
// The reds, blue_7 and grey_8 have enough contrast with white and light greys, also behind white text.
export const Colors = {
  transparent: 'transparent',
  white: '#ffffff',
  white_2: '#f7f7f7',
  black_1: '#212121',
  black_2: '#000000',
  black_3: '#393E43',
  black_4: '#565656',
  black_5: '#484848',
  grey_1: '#fafafa',
  grey_2: '#f5f5f5',
  grey_3: '#ebebeb',
  grey_4: '#d7d7d7',
  grey_5: '#c4c3c3',
  grey_6: '#b0afaf',
  grey_7: '#9c9b9b',
  grey_8: '#6a6a6a',
  grey_9: '#A9A8A8',
  grey_10: '#F4F3F6',
  grey_11: '#F8F8FB',
  blue_1: '#f2f8fe',
  blue_2: '#e5f0fd',
  blue_3: '#cce2fb',
  blue_4: '#99c5f6',
  blue_5: '#66a8f2',
  blue_6: '#338bed',
  blue_7: '#0067db',
  blue_8: '#0263cf',
  blue_9: '#0252aa',
  blue_10: '#013d80',
  blue_11: '#07405C',
  blue_12: '#F2F8FE',
  blue_13: '#EAF4FF',
  turkois_1: '#e7f8fe',
  turkois_2: '#6DBAD6',
  orange_1: '#fff9f3',
  orange_2: '#fff4e7',
  orange_3: '#ffe9d0',
  orange_4: '#ffd3a1',
  orange_5: '#ffbc73',
  orange_6: '#ffa644',
  orange_7: '#ff9015',
  orange_8: '#FF8F17',
  orange_9: '#FF6C00',
  orange_10: '#FF6A12',
  yellow_1: '#F7EA4F',
  red: '#D60A17',
  red_02: '#D60A17',
  red_google: '#db4c40',
  green: '#59E029',
  green_2: '#E5F5E9',
  lormo_red: '#D42A00',
  lormo_red_2: '#FFF5F5',
  inputColor: '#ebebeb',
  errorColor: '#D60A17',
  inputLabelColor: '#b0afaf',
  bus_male: '#afd5fd',
  bus_female: '#fdd2d2',
  bus_empty: '#baf2bf',
  primary_color: '#D42A00',
  body_text_color: '#45516D',
  input_color: '#F1F3F4',
  placeholder_color: '#A2A8B6',
  border_color: '#F1F3F4',
  passive_color: '#A2A8B6',
  active_color: '#D42A00',
} as const;

/** Semantic colours. */
export const Palette = {
  transparent: Colors.transparent,
  /** Headers, the logo and spinners. */
  brand: Colors.lormo_red,
  /** Buttons, links and selected items. */
  action: Colors.blue_7,
  /** Background of selected or highlighted items. */
  highlight: Colors.blue_2,
  /** Errors, and what runs out. */
  error: Colors.red,
  /** Free, earned or completed. */
  success: '#1b7a3d',
  successPale: Colors.green_2,
  /** Changes made by the airline. */
  changed: Colors.turkois_2,
  changedPale: Colors.turkois_1,

  text: Colors.black_1,
  /** Secondary text and icons. */
  muted: Colors.grey_8,
  disabled: Colors.grey_7,
  /** Text on `brand`, `action` and `dark`. */
  onColor: Colors.white,

  card: Colors.white,
  background: Colors.grey_2,
  field: Colors.input_color,
  /** Loading skeletons and images. */
  placeholder: Colors.grey_3,
  /** Around cards and fields. */
  border: Colors.grey_4,
  /** Between rows. */
  divider: Colors.grey_3,
  /** Background of toasts. */
  dark: Colors.black_1,

  male: Colors.bus_male,
  female: Colors.bus_female,
  seat: Colors.bus_empty,
  google: Colors.red_google,
  /** Backgrounds of loading images. */
  night: Colors.blue_11,
  sky: Colors.blue_3,
} as const;

const createTextStyle = (size: number, fontWeight: TextStyle['fontWeight'], lineHeight: number) =>
  ({ fontSize: scaleSize(size), lineHeight: scaleSize(lineHeight), fontWeight, color: Colors.black_1 }) as const;
/** Text styles. Secondary text is `Palette.muted`. */
export const Typography = {
  /** Titles and prices. */
  title: createTextStyle(18, '700', 24),
  /** Key information: times, names, seats. */
  headline: createTextStyle(16, '600', 22),
  body: createTextStyle(14, '400', 20),
  caption: createTextStyle(12, '400', 16),
} as const;
