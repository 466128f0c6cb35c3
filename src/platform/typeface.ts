export const typeface = 'Circular';
