import { type HtmlNode, parseHtml } from './htmlReader';

const shape = (node: HtmlNode | string): string =>
  typeof node === 'string' ? node : `${node.tag}(${node.children.map(shape).join('')})`;

test.each([
  ['an end tag that is missing', '<p>a<b>b</p>c', 'root(p(ab(b))c)'],
  ['a stray end tag', 'a</b>c', 'root(ac)'],
  ['list items without ends', '<ul><li>a<li>b</ul>', 'root(ul(li(a)li(b)))'],
  ['references and lone signs', 'a &lt; b &#39;&ccedil;&unknown; <', "root(a < b 'ç&unknown; <)"],
  ['scripts', 'a<script>alert("<p>")</script>b', 'root(ab)'],
  ['blanks and breaks', 'a \n b<br/> c', 'root(a bbr()c)'],
  ['blanks around tags', '<p>\n  a <b> b</b> c\n</p>\n<p>&nbsp;d</p>', 'root(p(a b(b) c )p(\u00a0d))'],
])('%s', (_, html, expected) => {
  expect(shape(parseHtml(html))).toBe(expected);
});
