/** Without a time, for as long as what waits already takes: taps come through. */
export const wait = (ms = 0) => new Promise<void>((done) => setTimeout(done, ms));
