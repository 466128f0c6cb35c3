import { createHash, randomBytes } from 'node:crypto';
import { keyedStore, newId } from './keyedStore';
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

/** Each key starts with the same members. */
export const getTravellers = keyedStore('travellers', () => structuredClone(members));
export function addTraveller(key: string, traveller: Omit<Traveller, 'id'>): Traveller {
  const added = { ...traveller, id: newId(key) };
  getTravellers(key).push(added);
  return added;
}

/** Derived from the id, so that a browser's session survives a restart of the sandbox. */
export const createToken = (id: string) => createHash('sha256').update(`sandbox ${id}`).digest('hex').slice(0, 32);

export function startSession(session: Omit<Session, 'id'>): Session {
  const id = `${session.traveller?.id ?? 0}-${randomBytes(9).toString('hex')}`;
  const started = { ...session, id };
  sessions.set(id, started);
  return started;
}
export function findSession(id: string, token: string): Session | undefined {
  if (token !== createToken(id) || ended.has(id)) return undefined;
  const known = sessions.get(id);
  if (known) return known;
  const userId = Number(id.split('-')[0]);
  const traveller = getTravellers('').find((one) => one.id === userId);
  if (userId && !traveller) return undefined;
  const { LanguageCode: language, CurrencyCode: currency } = traveller?.UserDetail ?? {
    LanguageCode: 'tr',
    CurrencyCode: 'TRY',
  };
  const revived = { id, key: '', device: '', traveller, language, currency };
  sessions.set(id, revived);
  return revived;
}
export const isEnded = (id = '') => ended.has(id);
/** A key, device or session id; absent: all. */
export function endSessions(target?: string): number {
  let count = 0;
  for (const { id, key, device } of sessions.values())
    if (!ended.has(id) && (!target || [id, key, device].includes(target))) {
      ended.add(id);
      count++;
    }
  return count;
}
