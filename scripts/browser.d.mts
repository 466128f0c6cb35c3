export const onPath: (name: string) => string;
export const browser: () => string | undefined;
export const launching: () => { readonly executablePath?: string; readonly args: string[] };
