/** Reads, renames and writes fonts, and creates subsets for browsers. */
import { brotliCompressSync, constants } from 'node:zlib';

type Tables = ReadonlyMap<string, Buffer>;

const getTable = (tables: Tables, tag: string) => tables.get(tag) ?? Buffer.alloc(0);
const roundUpTo4 = (length: number) => (length + 3) & ~3;
const toBytes = (...parts: [size: 1 | 2 | 4, ...numbers: number[]][]) =>
  Buffer.concat(
    parts.flatMap(([size, ...numbers]) =>
      numbers.map((number) => {
        const buffer = Buffer.alloc(size);
        buffer.writeUIntBE(number >>> 0, 0, size);
        return buffer;
      }),
    ),
  );

export function readFont(file: Buffer): Tables {
  const entries = Array.from({ length: file.readUInt16BE(4) }, (_, i) => file.subarray(12 + i * 16, 28 + i * 16));
  return new Map(
    entries.map((entry) => {
      const start = entry.readUInt32BE(8);
      return [entry.toString('latin1', 0, 4), file.subarray(start, start + entry.readUInt32BE(12))];
    }),
  );
}

const getChecksum = (data: Buffer) => {
  let total = 0;
  for (let i = 0; i < data.length; i += 4) total = (total + data.readUInt32BE(i)) >>> 0;
  return total;
};

export function writeFont(tables: Tables): Buffer {
  const tags = [...tables.keys()].sort();
  const power = 2 ** Math.floor(Math.log2(tags.length));
  const head = Buffer.from(getTable(tables, 'head'));
  head.writeUInt32BE(0, 8);
  let offset = 12 + tags.length * 16;
  const directory = [
    toBytes([4, 0x00010000], [2, tags.length, power * 16, Math.log2(power), (tags.length - power) * 16]),
  ];
  const body = tags.map((tag) => {
    const data = tag === 'head' ? head : getTable(tables, tag);
    const padded = Buffer.concat([data, Buffer.alloc(roundUpTo4(data.length) - data.length)]);
    directory.push(Buffer.from(tag, 'latin1'), toBytes([4, getChecksum(padded), offset, data.length]));
    offset += padded.length;
    return padded;
  });
  const file = Buffer.concat([...directory, ...body]);
  const headAt = file.readUInt32BE(12 + tags.indexOf('head') * 16 + 8);
  file.writeUInt32BE((0xb1b0afba - getChecksum(file)) >>> 0, headAt + 8);
  return file;
}

/** iOS finds a font by the family name in the file; names 16 and 17 group weights other than regular and bold. */
export function renameFont(tables: Tables, family: string, style: string): Tables {
  const plain = style === 'Regular' || style === 'Bold';
  const old = getTable(tables, 'name');
  const strings = old.readUInt16BE(4);
  const kept = [0, 13, 14].flatMap((id) => {
    for (let at = 6; at < strings; at += 12)
      if (old.readUInt16BE(at) === 3 && old.readUInt16BE(at + 6) === id) {
        const start = strings + old.readUInt16BE(at + 10);
        return [[id, old.subarray(start, start + old.readUInt16BE(at + 8))] as const];
      }
    return [];
  });
  const text = (value: string) => Buffer.from(value, 'utf16le').swap16();
  const names: (readonly [number, Buffer])[] = [
    ...kept,
    [1, text(plain ? family : `${family} ${style}`)],
    [2, text(plain ? style : 'Regular')],
    [3, text(`${family}-${style}`)],
    [4, text(`${family} ${style}`)],
    [6, text(`${family}-${style}`)],
    [16, text(family)],
    [17, text(style)],
  ];
  names.sort(([a], [b]) => a - b);
  let offset = 0;
  const records = names.map(([id, value]) => {
    offset += value.length;
    return toBytes([2, 3, 1, 0x409, id, value.length, offset - value.length]);
  });
  const head = toBytes([2, 0, names.length, 6 + names.length * 12]);
  return new Map(tables).set('name', Buffer.concat([head, ...records, ...names.map(([, value]) => value)]));
}

/** Maps characters to glyphs, from the font's `cmap` table. */
export function getGlyphsByCharacter(tables: Tables): Map<number, number> {
  const cmap = getTable(tables, 'cmap');
  const found = new Map<number, number>();
  for (let i = 0; i < cmap.readUInt16BE(2); i++) {
    const sub = cmap.subarray(cmap.readUInt32BE(8 + i * 8));
    if (cmap.readUInt16BE(4 + i * 8) !== 3 || sub.readUInt16BE(0) !== 4) continue;
    const size = sub.readUInt16BE(6);
    for (let at = 14; at < 14 + size; at += 2) {
      const last = sub.readUInt16BE(at);
      const first = sub.readUInt16BE(at + size + 2);
      const delta = sub.readUInt16BE(at + 2 * size + 2);
      const place = at + 3 * size + 2;
      const range = sub.readUInt16BE(place);
      for (let code = first; code <= last && code < 0xffff; code++) {
        const glyph = range ? sub.readUInt16BE(place + range + 2 * (code - first)) : code;
        if (glyph) found.set(code, (glyph + delta) & 0xffff);
      }
    }
  }
  return found;
}

/**
 * Keeps only the wanted characters. Other glyphs are emptied, not removed, so that kerning stays valid. Substitutions
 * (ligatures, small caps) are dropped, since they would lead to empty glyphs.
 */
export function createSubset(tables: Tables, wanted: (code: number) => boolean): Tables {
  const kept = [...getGlyphsByCharacter(tables)].filter(([code]) => wanted(code)).sort(([a], [b]) => a - b);
  const long = getTable(tables, 'head').readUInt16BE(50) === 1;
  const [glyf, loca] = [getTable(tables, 'glyf'), getTable(tables, 'loca')];
  const start = (glyph: number) => (long ? loca.readUInt32BE(glyph * 4) : loca.readUInt16BE(glyph * 2) * 2);
  const outline = (glyph: number) => glyf.subarray(start(glyph), start(glyph + 1));

  const used = new Set([0, ...kept.map(([, glyph]) => glyph)]);
  for (const glyph of used) {
    const data = outline(glyph);
    if (!data.length || data.readInt16BE(0) >= 0) continue;
    for (let at = 10, flags = 0x20; flags & 0x20; ) {
      flags = data.readUInt16BE(at);
      used.add(data.readUInt16BE(at + 2));
      at += 4 + (flags & 1 ? 4 : 2) + (flags & 8 ? 2 : flags & 0x40 ? 4 : flags & 0x80 ? 8 : 0);
    }
  }

  const count = getTable(tables, 'maxp').readUInt16BE(4);
  const outlines = Array.from({ length: count }, (_, glyph) => (used.has(glyph) ? outline(glyph) : Buffer.alloc(0)));
  let offset = 0;
  const starts = [0, ...outlines.map((data) => (offset += data.length))];
  const widths = Buffer.from(getTable(tables, 'hmtx'));
  const metrics = getTable(tables, 'hhea').readUInt16BE(34);
  for (let glyph = 0; glyph < metrics; glyph++) if (!used.has(glyph)) widths.fill(0, glyph * 4, glyph * 4 + 4);

  const groups = kept.flatMap(([code, glyph]) => [code, code, glyph]);
  const small = new Map(tables);
  for (const tag of ['GSUB', 'DSIG', 'STAT', 'gasp', 'fpgm', 'prep', 'cvt ', 'meta']) small.delete(tag);
  return small
    .set('glyf', Buffer.concat(outlines))
    .set('loca', long ? toBytes([4, ...starts]) : toBytes([2, ...starts.map((at) => at / 2)]))
    .set('hmtx', widths)
    .set('post', Buffer.concat([toBytes([4, 0x00030000]), getTable(tables, 'post').subarray(4, 32)]))
    .set(
      'cmap',
      toBytes([2, 0, 1, 3, 10], [4, 12], [2, 12, 0], [4, 16 + groups.length * 4, 0, kept.length, ...groups]),
    );
}

/** WOFF2 encodes known tags as indexes into this list. */
const knownTags =
  'cmap,head,hhea,hmtx,maxp,name,OS/2,post,cvt ,fpgm,glyf,loca,prep,CFF ,VORG,EBDT,EBLC,gasp,hdmx,kern,LTSH,PCLT,VDMX,vhea,vmtx,BASE,GDEF,GPOS,GSUB'.split(
    ',',
  );
/** Seven bits per byte, the high bit set on all but the last. */
const toBase128 = (number: number): number[] =>
  number < 128 ? [number] : [...toBase128(number >>> 7).map((byte) => byte | 128), number & 127];

export function writeWoff2(tables: Tables): Buffer {
  const font = readFont(writeFont(tables));
  const tags = [...font.keys()];
  const directory = Buffer.from(
    tags.flatMap((tag) => {
      const index = knownTags.indexOf(tag);
      // Outlines aren't transformed (3): WOFF2's own packing of them saves little.
      const packing = tag === 'glyf' || tag === 'loca' ? 3 << 6 : 0;
      const name = index < 0 ? [63, ...Buffer.from(tag, 'latin1')] : [index | packing];
      return [...name, ...toBase128(getTable(font, tag).length)];
    }),
  );
  const raw = Buffer.concat(tags.map((tag) => getTable(font, tag)));
  const packed = brotliCompressSync(raw, {
    params: { [constants.BROTLI_PARAM_MODE]: constants.BROTLI_MODE_FONT, [constants.BROTLI_PARAM_LGWIN]: 22 },
  });
  const length = 48 + directory.length + packed.length;
  const size = 12 + tags.reduce((total, tag) => total + 16 + roundUpTo4(getTable(font, tag).length), 0);
  const header = toBytes(
    [4, 0x774f4632, 0x00010000, roundUpTo4(length)],
    [2, tags.length, 0],
    [4, size, packed.length],
  );
  return Buffer.concat([header, Buffer.alloc(24), directory, packed, Buffer.alloc(roundUpTo4(length) - length)]);
}
