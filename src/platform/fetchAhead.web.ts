/** Has the file of the poker layer sent without running it; the page holds its address. */
export const fetchAhead = () => document.getElementById('tables')?.setAttribute('rel', 'prefetch')
