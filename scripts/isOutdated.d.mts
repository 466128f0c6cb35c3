export const isOutdated: (output: string, ...sources: readonly string[]) => boolean;
export const sources: readonly string[];
