/**
 * A field that goes leaves its caret in the page, and then the browser searches the whole page for a place to show it, at
 * every frame that changes anything. The field that is left because the window lost the focus keeps it.
 */
document.addEventListener('focusout', ({ target }) => {
  if (document.activeElement !== target) getSelection()?.removeAllRanges()
})
