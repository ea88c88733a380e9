/**
 * In a browser, players can change the text size. This file only prevents an iPhone from zooming in on every text field
 * with a font below 16 points, and staying zoomed in. Players on an iPhone can still zoom in themselves. On other
 * phones, the maximum scale would prevent that, so it is only set if the browser supports a CSS property of iPhones.
 */
if (CSS.supports('-webkit-touch-callout', 'none'))
  // If a page of the same origin shows the app in a frame, the browser uses the viewport settings of that page.
  for (const page of [document, frameElement?.ownerDocument]) {
    const viewport = page?.querySelector<HTMLMetaElement>('meta[name=viewport]')
    if (viewport) viewport.content += ', maximum-scale=1'
  }

export {}
