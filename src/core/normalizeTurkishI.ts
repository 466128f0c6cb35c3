/** Replaces the Turkish letters İ and ı, which codes and e-mail addresses don't contain. */
export const normalizeTurkishI = (typed: string) => typed.replaceAll('İ', 'I').replaceAll('ı', 'i');
