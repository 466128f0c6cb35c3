/** Loads once the question has rested for a moment. Gives its end: no answer counts after it. */
export function whenRested<Answer>(load: () => Promise<Answer | undefined>, take: (answer: Answer) => unknown) {
  let isWanted = true;
  const timer = setTimeout(async () => {
    const answer = await load();
    if (isWanted && answer) take(answer);
  }, 100);
  return () => {
    isWanted = false;
    clearTimeout(timer);
  };
}
