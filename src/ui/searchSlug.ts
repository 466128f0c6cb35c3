const letters: { readonly [letter: string]: string } = { ö: 'o', ç: 'c', ş: 's', ı: 'i', ğ: 'g', ü: 'u' };

/** Normalizes a text, so that searches without Turkish letters match it. */
export const toSearchSlug = (text: string) =>
  text
    .toLowerCase()
    .replace(/[öçşığü]/g, (letter) => letters[letter]!)
    .replace(/[^a-z0-9\s-]/g, '')
    .replace(/[\s-]+/g, ' ')
    .trim()
    .slice(0, 100)
    .replaceAll(' ', '-');
