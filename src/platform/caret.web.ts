/**
 * Removes the caret when its text field loses the focus, except if the whole window does. If the field were removed
 * with its caret, the browser would search the whole page for a new place for the caret at every frame.
 */
document.addEventListener('focusout', ({ target }) => {
  if (document.activeElement !== target) getSelection()?.removeAllRanges()
})
