/** Prefetches the poker layer's script without running it. The build adds the URL of the script to the page. */
export const prefetchPokerLayer = () => document.getElementById('tables')?.setAttribute('rel', 'prefetch')
