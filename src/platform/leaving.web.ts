/** A browser starts a page that it had ended as if it were opened anew. */
export const onLeave = (_run: () => unknown) => {};
