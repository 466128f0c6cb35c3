// The words that journeys are written in. Names and texts are whole ones; a regular expression is for a part.

export interface Step {
  readonly does: 'tap' | 'type' | 'see' | 'back' | 'open' | 'rest';
  readonly name: string | RegExp;
  readonly value?: string;
  readonly isSecret?: boolean;
  readonly isClaim?: boolean;
}
/** From the home screen of an empty browser on, to something that only stands there when all went well. */
export interface Journey {
  readonly name: string;
  readonly steps: readonly Step[];
  /** What this one's tired traveller does, where a late answer could overwrite a newer one. */
  readonly instead?: readonly Step[];
}
/** What would count as a fault, but is meant so. */
export interface Agreed {
  readonly what: string;
  readonly call: RegExp;
  readonly ways: readonly string[];
}

type Name = Step['name'];
/** Taps whatever bears this name: a button, row, tab, option … */
export const tap = (name: Name): Step => ({ does: 'tap', name });
/** Types into the field with this label, or chooses in the drop-down. */
export const type = (name: Name, value: string): Step => ({ does: 'type', name, value });
/** The same with a password or a card number, which may turn up nowhere else. Not for "123", which stands anywhere. */
export const secret = (name: Name, value: string): Step => ({ ...type(name, value), isSecret: true });
/** Waits until it can be seen. */
export const see = (name: Name): Step => ({ does: 'see', name });
/** The same with words that claim success: the server must have confirmed the last change that was asked of it. */
export const says = (name: Name): Step => ({ ...see(name), isClaim: true });
/** The phone's back button. */
export const back: Step = { does: 'back', name: '' };
/** Opens the app anew. */
export const again: Step = { does: 'open', name: 'again' };
/** Leaves the phone alone for longer than a session lasts. */
export const rest: Step = { does: 'rest', name: '' };

export const told = ({ does, name }: Step) => `${does} ${typeof name === 'string' ? `"${name}"` : name}`;

// What many journeys have in common

/** What shows that the home screen is there. */
export const home = 'Uçuş ara';
/** Opens the side menu, and in it one row after the other. */
export const menu = (...rows: readonly Name[]) => [tap('Menü'), ...rows.map(tap)];
/** Chooses a place: the row that asks for it, its field, what is typed, the place to take. */
export const pick = (row: Name, field: Name, typed: string, place: Name) => [tap(row), type(field, typed), tap(place)];
/** Whoever signs in from here stays at home: from elsewhere he lands where he wanted to go. */
export const toSignIn = menu(/^Giriş yap/);
export const signIn = [
  ...toSignIn,
  type('E-posta', 'ayse.yilmaz@example.com'),
  secret('Şifre', 'Lormo2024'),
  tap('Giriş yap'),
  see(home),
];
/** A card that pays. */
export const card = [
  secret('Kart numarası', '5400610000000001'),
  type('Kart üzerindeki ad soyad', 'Deniz Kaya'),
  type('Son kullanma tarihi', '1230'),
  type('Güvenlik kodu (CVV)', '739'),
];
/** What a traveller turns to who got tired of waiting. */
export const elsewhere = [
  tap(/^(Menü|Menu)$/),
  tap(/^(Sıkça sorulan sorular|Frequently asked questions|Häufige Fragen)$/),
];
