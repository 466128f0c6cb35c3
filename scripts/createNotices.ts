import { readdirSync, readFileSync } from 'node:fs';

/** Licence terms and the packages that use them, with their authors. */
export interface Notice {
  readonly packages: readonly string[];
  readonly terms: readonly string[];
}
interface Package {
  readonly version: string;
  readonly license?: string;
  readonly author?: string | { readonly name?: string };
  readonly repository?: string | { readonly url?: string };
}
const isCopyright = (line: string) => /^(copyright )?(\(c\)|©|copyright \d{4})/i.test(line);
const isTitle = (paragraph: string) =>
  paragraph.length < 80 && /licen[cs]e/i.test(paragraph) && !/[.:]$/.test(paragraph);

/** Reads a licence, with each paragraph on one line. */
function read(name: string) {
  const folder = `node_modules/${name}`;
  const about: Package = JSON.parse(readFileSync(`${folder}/package.json`, 'utf8'));
  const files = readdirSync(folder).filter((file) => /^(licen[cs]e|copying|notice)/i.test(file));
  const text = files.map((file) => readFileSync(`${folder}/${file}`, 'utf8')).join('\n\n');
  const lines = text.split('\n').map((line) => line.trim());
  const paragraphs = lines
    .map((line) => (isCopyright(line) ? '' : line))
    .join('\n')
    // The licence requires this link
    .replace('(CC BY 4.0)', '(https://creativecommons.org/licenses/by/4.0/)')
    .split(/\n{2,}/)
    .map((paragraph) => paragraph.replace(/\s+/g, ' ').replace(/[“”]/g, '"').trim());
  const { version, license = '', author = '', repository = '' } = about;
  return {
    name: `${name} ${version}`,
    license,
    author: typeof author === 'string' ? author.replace(/ *<.*/, '') : (author.name ?? ''),
    home: typeof repository === 'string' ? repository : (repository.url ?? ''),
    copyright: [...new Set(lines.filter(isCopyright))],
    terms: paragraphs.filter((paragraph) => /\w/.test(paragraph) && !isTitle(paragraph)),
  };
}

/** Licence notices of packages, grouped by identical terms. */
export function createNotices(names: readonly string[]): readonly Notice[] {
  const all = names.map(read);
  const found = new Map<string, { packages: string[]; terms: readonly string[] }>();
  for (const each of all) {
    // No licence file: use the terms of the same repository or licence
    const { copyright, terms } = each.terms.length
      ? each
      : (all.find(({ home, terms: own }) => own.length && home && home === each.home) ?? {
          copyright: [],
          terms: all.find(({ license, terms: own }) => own.length && license === each.license)?.terms ?? [each.license],
        });
    const key = terms.join().toLowerCase().replace(/\W/g, '');
    const notice = found.get(key) ?? { packages: [], terms };
    notice.packages.push([each.name, copyright.join(', ') || each.author].filter(Boolean).join(' – '));
    found.set(key, notice);
  }
  return [...found.values()].sort((a, b) => b.packages.length - a.packages.length);
}
