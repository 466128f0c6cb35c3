// These functions run in the page.
import { inMiddle, isReached, textsIn, tidy } from '../inPage';

export interface Wanted {
  readonly isField: boolean;
  readonly isTapped: boolean;
  readonly name?: string;
  readonly pattern?: readonly [source: string, flags: string];
  readonly scrolls: boolean;
}
/** The first thing with this name or text that a finger would reach; `scrolls`: after scrolling to it. */
export function seek({ isField, isTapped, name, pattern, scrolls }: Wanted) {
  const isIt = (text: string) => (pattern ? new RegExp(...pattern).test(text) : text === name);
  const label = (element: Element) => {
    const { labels, placeholder, alt } = element as Partial<HTMLInputElement>;
    return tidy(element.getAttribute('aria-label') ?? (labels?.[0]?.textContent || placeholder || alt || ''));
  };
  const isFound = (element: Element) => {
    if (scrolls) element.scrollIntoView({ block: 'center', inline: 'nearest' });
    return isReached(element);
  };
  const all = (selector: string) => [...document.querySelectorAll(selector)];
  if (isField) return all('input, textarea, select').find((field) => isIt(label(field)) && isFound(field));
  // Scrolling may load more: not while something covers the screen, and not through the whole of a list
  if (scrolls && inMiddle()?.closest('[role=progressbar], [role=alertdialog]')) return;
  const roles = ['button', 'tab', 'radio', 'checkbox', 'switch', 'menuitem', 'link', 'option'];
  const controls = all(['button, a, select', ...roles.map((role) => `[role=${role}]`)].join());
  const says = (element: Element) =>
    tidy(
      textsIn(element)
        .map(({ data }) => data)
        .join(' '),
    );
  const named = controls.filter((control) => isIt(label(control) || says(control)));
  const texts = new Set(textsIn(document.body).map(({ parentElement }) => parentElement!));
  // A field out of sight is scrolled to, one that is covered waited for: its label alone does nothing
  const isThere = isTapped && named.some((control) => control.checkVisibility());
  const bare = isThere ? [] : [...texts].filter(({ textContent }) => isIt(tidy(textContent)));
  return [...named, ...bare].slice(0, scrolls ? 3 : undefined).find(isFound);
}

export type View = ReturnType<typeof view>;
/** What is on the screen; a busy sign is looked through. */
export function view() {
  const taps = document.querySelectorAll('[tabindex="0"], button, a, input, select, [role=button]');
  const dialogs = document.querySelectorAll('[role=dialog], [role=alertdialog]');
  const counted = { taps: [...taps].filter(isReached).length, dialogs: dialogs.length };
  let busy: HTMLElement | undefined;
  for (let at = inMiddle(); at; at = at.parentElement)
    if (at.matches('[role=progressbar], [aria-busy=true]')) busy = at as HTMLElement;
  const display = busy?.style.display ?? '';
  if (busy) busy.style.display = 'none';
  const texts = textsIn(document.body).filter(
    ({ data, parentElement }) => /[\p{L}\d]/u.test(data) && isReached(parentElement!),
  );
  // A bank's or a help page in a frame
  const frames = [...document.querySelectorAll('iframe')].filter(isReached);
  const pages = frames.map(({ contentDocument }) => contentDocument && textsIn(contentDocument.body));
  const lines = [texts, ...pages].flatMap((some) => some?.map(({ data }) => tidy(data)) ?? 'a page of another site');
  const fields = [...document.querySelectorAll('input, textarea')].filter(isReached).length;
  if (busy) busy.style.display = display;
  const { pathname: path } = location;
  return { lines, fields, ...counted, isBusy: !!busy, path };
}

/** The places in the browser where one of these texts is kept. */
export async function keep(secrets: readonly string[]) {
  const ask = <Result>(request: IDBRequest<Result>) =>
    new Promise<Result | undefined>((done) => {
      request.onsuccess = () => done(request.result);
      request.onerror = () => done(undefined);
    });
  const kept: Record<string, unknown> = {
    'the address': location.href,
    'the history': history.state,
    localStorage: { ...localStorage },
    sessionStorage: { ...sessionStorage },
    cookies: document.cookie,
  };
  for (const { name } of await indexedDB.databases()) {
    const database = await ask(indexedDB.open(name!));
    for (const table of database?.objectStoreNames ?? [])
      kept[`the database ${name}`] = await ask(database!.transaction(table).objectStore(table).getAll());
    database?.close();
  }
  const isIn = (value: unknown) => secrets.some((secret) => (JSON.stringify(value) ?? '').includes(secret));
  return Object.keys(kept).filter((place) => isIn(kept[place]));
}
