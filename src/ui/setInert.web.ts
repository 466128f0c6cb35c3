/** Returns the focus to the element that had it, if that can be reached. */
const keepFocusOut = ({ target, relatedTarget }: FocusEvent) => {
  const [focused, before] = [target as HTMLElement, relatedTarget as HTMLElement | null];
  if (!focused.closest('[data-inert]')) return;
  if (before && !before.closest('[data-inert]')) before.focus();
  else focused.blur();
};

/**
 * Makes a page behind a modal or the menu inert, half a second later: some screen readers stay silent if the element that
 * loses the focus disappears for them at once. Until then, the page can't take the focus.
 */
export const setInert = (page: HTMLElement, isInert: boolean) => {
  page.toggleAttribute('data-inert', isInert);
  if (!isInert) page.inert = false;
  else setTimeout(() => (page.inert = page.hasAttribute('data-inert')), 500);
  document.addEventListener('focusin', keepFocusOut);
};
