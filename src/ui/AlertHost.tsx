/** The phone draws its own alerts. */
export const AlertHost = () => null;
