/**
 * In a browser, players choose the text size themselves. But an iPhone zooms in automatically on every field with a
 * font below 16 points, and stays zoomed in. This limit prevents that, and an iPhone still lets the player zoom. Other
 * phones wouldn't, so the limit is only set where a CSS property of iPhones is supported.
 */
if (CSS.supports('-webkit-touch-callout', 'none'))
  // If a page of the same origin shows the app in a frame, the browser uses the viewport settings of that page.
  for (const page of [document, frameElement?.ownerDocument]) {
    const viewport = page?.querySelector<HTMLMetaElement>('meta[name=viewport]')
    if (viewport) viewport.content += ', maximum-scale=1'
  }

export {}
