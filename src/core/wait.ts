/** Without `ms`, lets pending events such as taps run first. */
export const wait = (ms = 0) => new Promise<void>((done) => setTimeout(done, ms));
