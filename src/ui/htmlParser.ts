import { decodeHtmlEntities } from '@/core/htmlEntities';

export interface HtmlNode {
  readonly tag: string;
  readonly attributes: { readonly [name: string]: string };
  readonly children: (HtmlNode | string)[];
}

/** All other tags start a new line. */
export const inlineTags = new Set(['a', 'b', 'strong', 'i', 'em', 'u', 'ins', 'span', 'font', 'small']);
const voidTags = new Set(['br', 'hr', 'img', 'input', 'meta', 'link']);
/**
 * A lenient parser for short HTML. Keeps unknown tags, drops stray end tags and closes open tags with their parent.
 * Removes scripts, styles and leading whitespace.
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
      top.children.push(decodeHtmlEntities(words));
      continue;
    }
    const tag = name.toLowerCase();
    if (!inlineTags.has(tag)) isAfterBlank = true;
    if (end) {
      const index = open.findLastIndex((node) => node.tag === tag);
      if (index > 0) open.length = index;
      continue;
    }
    if ((tag === 'li' || tag === 'p') && top.tag === tag) open.pop();
    const attributes: { [name: string]: string } = {};
    for (const [, key = '', a, b, c] of rest.matchAll(/([\w-]+)\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'>]+))/g))
      attributes[key.toLowerCase()] = decodeHtmlEntities(a ?? b ?? c ?? '');
    const node: HtmlNode = { tag, attributes, children: [] };
    open.at(-1)!.children.push(node);
    if (!voidTags.has(tag) && !/\/\s*$/.test(rest)) open.push(node);
  }
  return root;
}

export const stripMarkup = (html: string) => html.replace(/<\/?[^>]+(>|$)/g, '');
