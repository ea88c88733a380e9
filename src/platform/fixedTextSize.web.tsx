/**
 * A browser's own zoom is the player's affair; its library cannot be changed either. An iPhone however zooms in by itself on
 * each field with letters below 16 points, and stays there: this limit stops that, and none of its user's own zooming.
 * Other phones would stop that too, and don't know the property.
 */
if (CSS.supports('-webkit-touch-callout', 'none'))
  // Where the phone's frame is ours, the frame has the say.
  for (const page of [document, frameElement?.ownerDocument]) {
    const viewport = page?.querySelector<HTMLMetaElement>('meta[name=viewport]')
    if (viewport) viewport.content += ', maximum-scale=1'
  }

export {}
