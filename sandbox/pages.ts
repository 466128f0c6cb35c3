/*
 * Answers GET requests under /pages/ with HTML: a simulated sign-in, a sponsor page, a support
 * chat, a viewer that redirects to the requested document, and documents from a content table. The
 * handlers build their markup as strings, put the shared stylesheet in front where they show a
 * full page, and pass the result to `page`. They write no shared state, so a reply depends on the
 * query, path and headers, plus the current time for sign-in tokens.
 */
import { type Call, escapeHtml, type HttpResponse, page, publicRoute, type RouteHandlers } from './api';
import { documents } from './content/documents';
import { inLanguage } from './content/language';

const style = `<style>
  @font-face { font-family: Circular; src: url(/fonts/circular-400.woff2) }
  body { font: 16px/1.5 Circular, system-ui, sans-serif; max-width: 640px; margin: 0 auto; padding: 24px 16px; color: #2b2b33 }
  h1 { font-size: 22px } h2 { font-size: 17px; margin: 28px 0 8px } a.choice { display: block; margin: 12px 0; padding: 14px 16px; border: 1px solid #d5d5dc; border-radius: 10px; color: inherit; text-decoration: none }
  a.choice small { display: block; color: #6b6b76 }
  form { display: flex; gap: 8px } input { flex: 1; min-width: 0; font: inherit; padding: 10px; border: 1px solid #c8c8d0; border-radius: 10px }
  button { font: inherit; padding: 10px 16px; border: 0; border-radius: 10px; background: #FF3200; color: #fff }
  ul.talk li { list-style: none; margin: 8px 0; padding: 10px 14px; border-radius: 14px; background: #f2f2f6; width: fit-content; max-width: 80% }
  ul.talk li.mine { margin-left: auto; background: #fde8eb } ul.talk { padding: 0 }
</style>`;

/** Accounts at the simulated sign-in service. The first one is already a member. */
const people = [
  { sub: '104867220351187760012', email: 'ayse.yilmaz@example.com', given_name: 'Ayşe', family_name: 'Yılmaz' },
  { sub: '117320094461520983345', email: 'can.aydin@example.com', given_name: 'Can', family_name: 'Aydın' },
];
/**
 * Base64url contains no dots, so the encoded parts can be joined with "." and split again. Buffer
 * writes the JSON as UTF-8, which keeps names such as "Ayşe" intact.
 */
const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');

/**
 * The chat route reads these by position: title, greeting, field label, button, answer. A new
 * language needs the same order, and its code must also be added to the pattern in that route.
 */
const chat = {
  tr: [
    'Canlı destek',
    'Merhaba! Sana nasıl yardımcı olabilirim?',
    'Mesajın',
    'Gönder',
    'Teşekkürler, hemen bakıyorum.',
  ],
  en: ['Live support', 'Hello! How can I help you?', 'Your message', 'Send', 'Thank you, I am looking into it.'],
  de: [
    'Live-Support',
    'Guten Tag! Wie kann ich Ihnen helfen?',
    'Ihre Nachricht',
    'Senden',
    'Danke, ich sehe sofort nach.',
  ],
} as const;

/** A page of the agency, in the language of its URL or else of the browser. */
const renderDocument = (path: string, headers: Call['headers']): HttpResponse => {
  // "/help" also finds a document stored as "/help/", but not the other way round.
  const document = documents[path] ?? documents[`${path}/`];
  if (!document) return page('Lormo', `${style}<h1>Lormo</h1>`, 404);
  // The document's own language wins over the browser's. From "de-AT,de;q=0.9" the first two
  // characters give "de".
  const language = document.language ?? headers['accept-language']?.slice(0, 2);
  const title = inLanguage(document.title, language);
  return page(title, `${style}<h1>${title}</h1>${inLanguage(document.content, language)}`);
};

const pages: RouteHandlers = {
  'GET /pages/oauth/authorize': publicRoute(({ query }) => {
    const back = query.get('redirect_uri') ?? '';
    // A missing address has become an empty string, so it fails this test too and gets the 400.
    if (!/^https?:\/\//.test(back)) return page('Sign in', 'redirect_uri is missing', 400);
    const now = Math.floor(Date.now() / 1000);
    // The result travels after "#", which browsers don't send to a server, so a script on the
    // receiving page has to read it. `state` goes back unchanged for the caller to match with its
    // request. Escaping is needed because the "&" between parameters ends up inside an href.
    const link = (result: Record<string, string>) =>
      escapeHtml(`${back}#${new URLSearchParams({ ...result, state: query.get('state') ?? '' })}`);
    // Shaped like a JWT: header, claims, and the fixed text "sandbox" in place of a signature.
    // `iat` and `exp` count seconds, hence the division by 1000 above.
    const token = (person: (typeof people)[number]) =>
      [
        { alg: 'none' },
        {
          ...person,
          name: `${person.given_name} ${person.family_name}`,
          nonce: query.get('nonce'),
          aud: query.get('client_id'),
          iat: now,
          exp: now + 3600,
        },
      ]
        .map(encode)
        .join('.')
        .concat('.sandbox');
    // The tokens are made while the page is built, so their hour starts when it opens, not at the
    // click.
    const choices = people.map(
      (one) =>
        `<a class="choice" href="${link({ id_token: token(one) })}">${one.given_name} ${one.family_name}<small>${one.email}</small></a>`,
    );
    return page(
      'Sign in',
      `${style}<h1>Choose an account</h1>${choices.join('')}<p><a href="${link({ error: 'access_denied' })}">Cancel</a></p>`,
    );
  }),
  'GET /pages/sponsor': publicRoute(({ query }) =>
    page(
      'Quorvanel',
      `${style}<h1>Quorvanel</h1><p>${escapeHtml(`${query.get('from')} → ${query.get('to')}, ${query.get('day')}`)}</p>`,
    ),
  ),
  'GET /pages/gview': publicRoute(({ query }) => {
    const url = query.get('url') ?? '';
    // Decoding before encoding keeps existing escapes from being encoded twice: "/a%20b" becomes
    // "/a b" and then "/a%20b" again.
    return /^(https?:\/)?\//.test(url)
      ? { status: 302, headers: { location: encodeURI(decodeURI(url)) } }
      : page('Document', 'No document', 404);
  }),
  'GET /pages/chat/*': publicRoute(({ query }) => {
    // Only the end of `appId` counts, in either case: "supportDE" gives "de". Other endings, or no
    // `appId`, lead to Turkish.
    const language = /(en|de)$/i.exec(query.get('appId') ?? '')?.[1]?.toLowerCase() as 'en' | 'de' | undefined;
    const [title, hello, message, submit, answer] = chat[language ?? 'tr'];
    // The chat runs wholly in the browser: submitting is prevented, and the same answer appears
    // 700 ms after each message. `textContent` shows typed markup as plain text, and
    // `JSON.stringify` turns the answer into a valid script literal.
    return page(
      title,
      `${style}<h1>${title}</h1><ul id="talk" class="talk" aria-live="polite"><li>${hello}</li></ul>
<form><input aria-label="${message}" placeholder="${message}" required autocomplete="off"><button>${submit}</button></form>
<script>
  const say = (text, mine) => { const row = document.createElement('li'); row.textContent = text; row.className = mine ? 'mine' : ''; talk.append(row); };
  document.forms[0].onsubmit = (event) => {
    event.preventDefault();
    const field = event.target.elements[0];
    say(field.value, true);
    field.value = '';
    setTimeout(say, 700, ${JSON.stringify(answer)});
  };
</script>`,
    );
  }),
  'GET /pages/*': publicRoute(({ path, headers }) => renderDocument(path.slice('/pages'.length), headers)),
};
export default pages;
