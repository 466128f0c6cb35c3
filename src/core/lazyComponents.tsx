import { type ComponentType, lazy, useState } from 'react';
import { wait } from './wait';

type ComponentNames<File> = {
  [Name in keyof File]: File[Name] extends ComponentType<never> ? Name : never;
}[keyof File];
type PropsOf<Type> = Type extends ComponentType<infer Props extends object> ? Props : never;
const prefetchQueue: (() => Promise<unknown>)[] = [];

/** `lazy` caches a failure for good, so retry the import before it fails. */
export const loadWithRetry = <File,>(load: () => Promise<File>, tries = 5): Promise<File> =>
  load().catch(async (error) => {
    if (tries === 1) throw error;
    await wait(1000);
    return loadWithRetry(load, tries - 1);
  });

let loadAreas: () => Promise<unknown> = async () => undefined;
/** Sets the loader that runs before the first screen of an area. */
export const setAreaLoader = (load: typeof loadAreas) => {
  loadAreas = load;
};
/** Await before opening a screen on startup: it may need the areas' reducers. Offline, the screen shows an error. */
export const waitForAreas = () => loadAreas().catch(() => undefined);

/**
 * Creates lazy components from a file, which loads on first use or in the background. `isPriority`: one tap away from
 * the first screen, so it loads first. Don't import the file elsewhere: code shared by several areas isn't split off.
 */
export function lazyComponents<File extends object>(load: () => Promise<File>, isPriority = false) {
  let loadedFile: File | undefined;
  let loading: Promise<File> | undefined;
  const loadFile = () => {
    loading ??= Promise.all([loadWithRetry(load), loadAreas()]).then(
      ([file]) => {
        loadedFile = file;
        return file;
      },
      (error) => {
        loading = undefined;
        throw error;
      },
    );
    return loading;
  };
  prefetchQueue.splice(isPriority ? 0 : prefetchQueue.length, 0, loadFile);
  return <Name extends ComponentNames<File>>(name: Name) => {
    type Part = ComponentType<object>;
    let failedAt = 0;
    const createLazy = (): Part =>
      lazy(async () => {
        try {
          return { default: (await loadFile())[name] as Part };
        } catch (error) {
          failedAt = Date.now();
          throw error;
        }
      });
    let LazyPart = createLazy();
    /** Retries a failed import when the page is opened again, but not when React re-renders right after the failure. */
    const getLazyPart = () => {
      if (failedAt && Date.now() - failedAt > 1000) {
        failedAt = 0;
        LazyPart = createLazy();
      }
      return LazyPart;
    };
    // biome-ignore lint/correctness/noComponentHookFactories: called once, when the module loads
    return function Loading(props: PropsOf<File[Name]>) {
      const [Loaded] = useState(() => (loadedFile?.[name] as Part | undefined) ?? getLazyPart());
      return <Loaded {...props} />;
    };
  };
}

/** Loads one area at a time to keep the app responsive. */
export const prefetchAreas = async () => {
  for (const loadFile of prefetchQueue) {
    await loadFile().catch(() => undefined);
    await wait(20);
  }
};
