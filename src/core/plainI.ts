/** A Turkish keyboard has an "i" with and one without a dot, in both sizes: no code or address knows the other two. */
export const plainI = (typed: string) => typed.replaceAll('İ', 'I').replaceAll('ı', 'i');
