/** Debounces a request. Returns a cancel function. */
export function fetchDebounced<Result>(
  fetchResult: () => Promise<Result | undefined>,
  onResult: (result: Result) => unknown,
) {
  let isActive = true;
  const timer = setTimeout(async () => {
    const result = await fetchResult();
    if (isActive && result) onResult(result);
  }, 100);
  return () => {
    // Needed besides clearTimeout: a request already under way isn't stopped, so its result is
    // dropped when it arrives.
    isActive = false;
    clearTimeout(timer);
  };
}
