import { type ComponentType, lazy, useState } from 'react';
import { wait } from './wait';

type Parts<File> = { [Name in keyof File]: File[Name] extends ComponentType<never> ? Name : never }[keyof File];
type PropsOf<Part> = Part extends ComponentType<infer Props extends object> ? Props : never;
const loads: (() => Promise<unknown>)[] = [];

/** `lazy` remembers a failure for good, so a file that didn't come is asked for again before it fails. */
export const patiently = <File,>(load: () => Promise<File>, tries = 5): Promise<File> =>
  load().catch(async (error) => {
    if (tries === 1) throw error;
    await wait(1000);
    return patiently(load, tries - 1);
  });

let before: () => Promise<unknown> = async () => undefined;
/** Hands in what must be there before the first screen of any area. */
export const setBefore = (load: typeof before) => {
  before = load;
};
/** For what opens a screen by itself at the start: an area's part of the state must be there. Offline, its screen says so. */
export const areasThere = () => before().catch(() => undefined);

/**
 * Screens, or parts of one, from a file that loads when one of them is first shown, or in a quiet moment before. `isNear`:
 * one tap away from the first screen, so it comes before the others. Nothing else may import the file: what several
 * areas import has no file of its own.
 */
export function later<File extends object>(load: () => Promise<File>, isNear = false) {
  let ready: File | undefined;
  let coming: Promise<File> | undefined;
  const get = () => {
    coming ??= Promise.all([patiently(load), before()]).then(
      ([file]) => {
        ready = file;
        return file;
      },
      (error) => {
        coming = undefined;
        throw error;
      },
    );
    return coming;
  };
  loads.splice(isNear ? 0 : loads.length, 0, get);
  return <Name extends Parts<File>>(name: Name) => {
    type Part = ComponentType<object>;
    let failedAt = 0;
    const anew = (): Part =>
      lazy(async () => {
        try {
          return { default: (await get())[name] as Part };
        } catch (error) {
          failedAt = Date.now();
          throw error;
        }
      });
    let Later = anew();
    /** A page that failed is asked for again when it's opened again, but not by React, which soon draws it once more. */
    const latest = () => {
      if (failedAt && Date.now() - failedAt > 1000) {
        failedAt = 0;
        Later = anew();
      }
      return Later;
    };
    // biome-ignore lint/correctness/noComponentHookFactories: called once, when the module loads
    return function Loading(props: PropsOf<File[Name]>) {
      const [Loaded] = useState(() => (ready?.[name] as Part | undefined) ?? latest());
      return <Loaded {...props} />;
    };
  };
}

/** One area after the other, so that what the traveller does or asks for meanwhile isn't held up. */
export const prefetchAreas = async () => {
  for (const get of loads) {
    await get().catch(() => undefined);
    await wait(20);
  }
};
