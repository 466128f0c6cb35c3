export const older: (made: string, ...sources: readonly string[]) => boolean;
export const sources: readonly string[];
