import { decode } from '@/core/entities';

export interface HtmlNode {
  readonly tag: string;
  readonly attributes: { readonly [name: string]: string };
  readonly children: (HtmlNode | string)[];
}

/** Tags that stand within a line; all others begin a new one. */
export const inlineTags = new Set(['a', 'b', 'strong', 'i', 'em', 'u', 'ins', 'span', 'font', 'small']);
const withoutEnd = new Set(['br', 'hr', 'img', 'input', 'meta', 'link']);
/**
 * A forgiving reader of short markup: unknown tags stand, a stray end tag is dropped, an open one closes with its
 * parent. Scripts and styles fall out, and so do the blanks with which a line begins.
 */
export function parseHtml(html: string): HtmlNode {
  const root: HtmlNode = { tag: 'root', attributes: {}, children: [] };
  const open = [root];
  const clean = html.replace(/<!--[\s\S]*?-->|<(script|style)\b[\s\S]*?<\/\1\s*>/gi, '');
  const pieces = clean.matchAll(/<(\/?)([a-z][a-z\d]*)((?:"[^"]*"|'[^']*'|[^'">])*)>|([^<]+|<)/gi);
  let isAfterBlank = true;
  for (const [, end, name = '', rest = '', text] of pieces) {
    const top = open.at(-1)!;
    if (text !== undefined) {
      const words = text.replace(/\s+/g, ' ').slice(isAfterBlank && /^\s/.test(text) ? 1 : 0);
      if (!words) continue;
      isAfterBlank = words.endsWith(' ');
      top.children.push(decode(words));
      continue;
    }
    const tag = name.toLowerCase();
    if (!inlineTags.has(tag)) isAfterBlank = true;
    if (end) {
      const at = open.findLastIndex((node) => node.tag === tag);
      if (at > 0) open.length = at;
      continue;
    }
    if ((tag === 'li' || tag === 'p') && top.tag === tag) open.pop();
    const attributes: { [name: string]: string } = {};
    for (const [, key = '', a, b, c] of rest.matchAll(/([\w-]+)\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'>]+))/g))
      attributes[key.toLowerCase()] = decode(a ?? b ?? c ?? '');
    const node: HtmlNode = { tag, attributes, children: [] };
    open.at(-1)!.children.push(node);
    if (!withoutEnd.has(tag) && !/\/\s*$/.test(rest)) open.push(node);
  }
  return root;
}

/** The words alone. */
export const withoutMarkup = (html: string) => html.replace(/<\/?[^>]+(>|$)/g, '');
