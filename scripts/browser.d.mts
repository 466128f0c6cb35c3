export const onPath: (name: string) => string;
export const browser: () => string | undefined;
