/** Until its letters have come, the phone's own stand in; else some browsers take Times. */
export const typeface = 'Circular, system-ui, sans-serif';
