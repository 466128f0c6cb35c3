import { type HtmlNode, parseHtml } from './htmlParser';

const shape = (node: HtmlNode | string): string =>
  typeof node === 'string' ? node : `${node.tag}(${node.children.map(shape).join('')})`;

test.each([
  ['a missing end tag', '<p>a<b>b</p>c', 'root(p(ab(b))c)'],
  ['a stray end tag', 'a</b>c', 'root(ac)'],
  ['list items without end tags', '<ul><li>a<li>b</ul>', 'root(ul(li(a)li(b)))'],
  ['entities and unescaped characters', 'a &lt; b &#39;&ocirc;&yuml;&constructor; <', "root(a < b 'ôÿ&constructor; <)"],
  ['scripts', 'a<script>alert("<p>")</script>b', 'root(ab)'],
  ['whitespace and line breaks', 'a \n b<br/> c', 'root(a bbr()c)'],
  ['whitespace around tags', '<p>\n  a <b> b</b> c\n</p>\n<p>&nbsp;d</p>', 'root(p(a b(b) c )p(\u00a0d))'],
])('%s', (_, html, expected) => {
  expect(shape(parseHtml(html))).toBe(expected);
});
