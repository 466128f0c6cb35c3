// Steps for journeys. Strings match whole names and texts, regular expressions a part.

import { labels } from '../labels';
export interface Step {
  readonly action: 'tap' | 'type' | 'see' | 'back' | 'open' | 'rest';
  readonly name: string | RegExp;
  readonly value?: string;
  readonly isSecret?: boolean;
  readonly isClaim?: boolean;
}
/** Starts on the home screen of a new browser and ends with text that only appears on success. */
export interface Journey {
  readonly name: string;
  readonly steps: readonly Step[];
  /** Steps while a late reply is pending, where it could overwrite a newer one. */
  readonly instead?: readonly Step[];
}
export interface ExpectedFinding {
  readonly what: string;
  readonly call: RegExp;
  readonly faultTypes: readonly string[];
}

type Name = Step['name'];
/** Taps any element with this name. */
export const tap = (name: Name): Step => ({ action: 'tap', name });
/** Fills in the field or drop-down with this label. */
export const type = (name: Name, value: string): Step => ({ action: 'type', name, value });
/** Types a secret that must not appear anywhere else. Not for short values such as "123". */
export const secret = (name: Name, value: string): Step => ({ ...type(name, value), isSecret: true });
/** Waits until it is visible. */
export const see = (name: Name): Step => ({ action: 'see', name });
/** Waits for a success message, which the server must have confirmed. */
export const seeSuccess = (name: Name): Step => ({ ...see(name), isClaim: true });
/** The phone's back button. */
export const back: Step = { action: 'back', name: '' };
/** Reloads the app. */
export const reload: Step = { action: 'open', name: 'again' };
/** Waits until the session has expired. */
export const expireSession: Step = { action: 'rest', name: '' };

export const describeStep = ({ action, name }: Step) => `${action} ${typeof name === 'string' ? `"${name}"` : name}`;

// Shared steps

/** Identifies the home screen. */
export const home = labels.searchFlights;
/** Opens the side menu and taps these rows. */
export const menu = (...rows: readonly Name[]) => [tap(labels.menu), ...rows.map(tap)];
/** Picks a place: opens the row, types into the search field and taps the result. */
export const pick = (row: Name, field: Name, typed: string, place: Name) => [tap(row), type(field, typed), tap(place)];
/** From the menu, since signing in there returns to the home screen. */
export const toSignIn = menu(/^Giriş yap/);
export const signIn = [
  ...toSignIn,
  type('E-posta', 'ayse.yilmaz@example.com'),
  secret('Şifre', 'Lormo2024'),
  tap(labels.signIn),
  see(home),
];
/** Types a new card; the default one is accepted. */
export const typeCard = (number = '5400610000000001') => [
  secret(labels.cardNumber, number),
  type('Kart üzerindeki ad soyad', 'Deniz Kaya'),
  type('Son kullanma tarihi', '1240'),
  type('Güvenlik kodu (CVV)', '739'),
];
/** Steps to leave a page that is loading. */
export const leavePageSteps = [
  tap(/^(Menü|Menu)$/),
  tap(/^(Sıkça sorulan sorular|Frequently asked questions|Häufige Fragen)$/),
];
