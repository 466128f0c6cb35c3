/** The entities of Latin-1 in order, from U+00A0. */
const latin1 = `
  nbsp iexcl cent pound curren yen brvbar sect uml copy ordf laquo not shy reg macr
  deg plusmn sup2 sup3 acute micro para middot cedil sup1 ordm raquo frac14 frac12 frac34 iquest
  Agrave Aacute Acirc Atilde Auml Aring AElig Ccedil Egrave Eacute Ecirc Euml Igrave Iacute Icirc Iuml
  ETH Ntilde Ograve Oacute Ocirc Otilde Ouml times Oslash Ugrave Uacute Ucirc Uuml Yacute THORN szlig
  agrave aacute acirc atilde auml aring aelig ccedil egrave eacute ecirc euml igrave iacute icirc iuml
  eth ntilde ograve oacute ocirc otilde ouml divide oslash ugrave uacute ucirc uuml yacute thorn yuml
`;
/**
 * A Latin-1 name's position gives its character: 'copy' has index 9, so it maps to U+00A9, ©.
 * Adding or removing a name shifts all that follow, as would the empty first item left without
 * `trim`.
 */
const entities = new Map([
  ...latin1
    .trim()
    .split(/\s+/)
    .map((name, index) => [name, String.fromCharCode(0xa0 + index)] as const),
  ['amp', '&'],
  ['lt', '<'],
  ['gt', '>'],
  ['quot', '"'],
  ['apos', "'"],
  ['euro', '€'],
  ['hellip', '…'],
  ['ndash', '–'],
  ['mdash', '—'],
  ['bull', '•'],
  ['lsquo', '‘'],
  ['rsquo', '’'],
  ['ldquo', '“'],
  ['rdquo', '”'],
]);
/**
 * Works in a single pass, so '&amp;lt;' becomes '&lt;' and isn't decoded further. Text without the
 * closing semicolon stays as it is.
 */
export const decodeHtmlEntities = (text: string) =>
  text.replace(/&(?:#(\d+)|#x([\da-f]+)|(\w+));/gi, (entity, decimal?: string, hex?: string, name?: string) => {
    // Names are case-sensitive, since 'Eacute' and 'eacute' differ. Unknown ones stay unchanged.
    if (name) return entities.get(name) ?? entity;
    const code = decimal ? Number(decimal) : Number.parseInt(hex!, 16);
    // `String.fromCodePoint` throws above 0x10FFFF, so such numbers are removed.
    return code <= 0x10ffff ? String.fromCodePoint(code) : '';
  });
