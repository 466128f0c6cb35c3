export const findCommand: (name: string) => string;
export const findBrowser: () => string | undefined;
export const getLaunchOptions: () => { readonly executablePath?: string; readonly args: string[] };
