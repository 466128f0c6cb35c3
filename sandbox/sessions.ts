import { createHash, randomBytes } from 'node:crypto';
import { kept, newId } from './kept';
import { members, type Traveller } from './members';

export interface Session {
  readonly id: string;
  readonly key: string;
  readonly device: string;
  readonly traveller?: Traveller;
  language: string;
  currency: string;
}

const sessions = new Map<string, Session>();
const ended = new Set<string>();

/** Those with an account; each key starts with the same members. */
export const travellersOf = kept('travellers', () => structuredClone(members));
export function addTraveller(key: string, traveller: Omit<Traveller, 'id'>): Traveller {
  const added = { ...traveller, id: newId(key) };
  travellersOf(key).push(added);
  return added;
}

/** The token follows from the id, so that a browser's session outlives a restart of the sandbox. */
export const tokenOf = (id: string) => createHash('sha256').update(`sandbox ${id}`).digest('hex').slice(0, 32);

export function startSession(session: Omit<Session, 'id'>): Session {
  const id = `${session.traveller?.id ?? 0}-${randomBytes(9).toString('hex')}`;
  const started = { ...session, id };
  sessions.set(id, started);
  return started;
}
export function findSession(id: string, token: string): Session | undefined {
  if (token !== tokenOf(id) || ended.has(id)) return undefined;
  const known = sessions.get(id);
  if (known) return known;
  const userId = Number(id.split('-')[0]);
  const traveller = travellersOf('').find((one) => one.id === userId);
  if (userId && !traveller) return undefined;
  const { LanguageCode: language, CurrencyCode: currency } = traveller?.UserDetail ?? {
    LanguageCode: 'tr',
    CurrencyCode: 'TRY',
  };
  const revived = { id, key: '', device: '', traveller, language, currency };
  sessions.set(id, revived);
  return revived;
}
/** Ends the sessions of a key, a device or an id; without one, all. */
export function endSessions(of?: string): number {
  let count = 0;
  for (const { id, key, device } of sessions.values())
    if (!ended.has(id) && (!of || [id, key, device].includes(of))) {
      ended.add(id);
      count++;
    }
  return count;
}
