// These functions run in the page.
import { collapseWhitespace, findTextNodes, getTopElement, isTappable } from '../pageFunctions';

interface SearchQuery {
  readonly isField: boolean;
  readonly isTapped: boolean;
  readonly name?: string;
  readonly pattern?: readonly [source: string, flags: string];
  readonly scrolls: boolean;
}
/** Finds the first reachable element with this name or text. `scrolls`: scrolls to it first. */
export function findElement({ isField, isTapped, name, pattern, scrolls }: SearchQuery) {
  const isIt = (text: string) => (pattern ? new RegExp(...pattern).test(text) : text === name);
  const label = (element: Element) => {
    const { labels, placeholder, alt } = element as Partial<HTMLInputElement>;
    return collapseWhitespace(
      element.getAttribute('aria-label') ?? (labels?.[0]?.textContent || placeholder || alt || ''),
    );
  };
  const isFound = (element: Element) => {
    if (scrolls) element.scrollIntoView({ block: 'center', inline: 'nearest' });
    return isTappable(element);
  };
  const all = (selector: string) => [...document.querySelectorAll(selector)];
  if (isField) return all('input, textarea, select').find((field) => isIt(label(field)) && isFound(field));
  // Scrolling may load more rows: don't scroll covered screens or through whole lists
  if (scrolls && getTopElement()?.closest('[role=progressbar], [role=alertdialog]')) return;
  const roles = ['button', 'tab', 'radio', 'checkbox', 'switch', 'menuitem', 'link', 'option'];
  const controls = all(['button, a, select', ...roles.map((role) => `[role=${role}]`)].join());
  const says = (element: Element) =>
    collapseWhitespace(
      findTextNodes(element)
        .map(({ data }) => data)
        .join(' '),
    );
  const named = controls.filter((control) => isIt(label(control) || says(control)));
  const texts = new Set(findTextNodes(document.body).map(({ parentElement }) => parentElement!));
  // Ignore plain text if there is a control, even if that is covered or must be scrolled to
  const isThere = isTapped && named.some((control) => control.checkVisibility());
  const bare = isThere ? [] : [...texts].filter(({ textContent }) => isIt(collapseWhitespace(textContent)));
  return [...named, ...bare].slice(0, scrolls ? 3 : undefined).find(isFound);
}

export type ScreenContent = ReturnType<typeof readScreen>;
/** Reads the screen, also behind a busy overlay. */
export function readScreen() {
  const taps = document.querySelectorAll('[tabindex="0"], button, a, input, select, [role=button]');
  const dialogs = document.querySelectorAll('[role=dialog], [role=alertdialog]');
  const counted = { taps: [...taps].filter(isTappable).length, dialogs: dialogs.length };
  let busy: HTMLElement | undefined;
  for (let at = getTopElement(); at; at = at.parentElement)
    if (at.matches('[role=progressbar], [aria-busy=true]')) busy = at as HTMLElement;
  const display = busy?.style.display ?? '';
  if (busy) busy.style.display = 'none';
  const texts = findTextNodes(document.body).filter(
    ({ data, parentElement }) => /[\p{L}\d]/u.test(data) && isTappable(parentElement!),
  );
  // Bank and help pages are in frames
  const frames = [...document.querySelectorAll('iframe')].filter(isTappable);
  const pages = frames.map(({ contentDocument }) => contentDocument && findTextNodes(contentDocument.body));
  const lines = [texts, ...pages].flatMap(
    (some) => some?.map(({ data }) => collapseWhitespace(data)) ?? 'a page from another origin',
  );
  const fields = [...document.querySelectorAll('input, textarea')].filter(isTappable).length;
  if (busy) busy.style.display = display;
  const { pathname: path } = location;
  return { lines, fields, ...counted, isBusy: !!busy, path };
}

/** Returns where the browser stores one of these secrets. */
export async function findStoredSecrets(secrets: readonly string[]) {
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
