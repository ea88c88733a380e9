import { memo } from 'react'
import { ImageWithFallback, type ImageWithFallbackProps } from '#shared/views/ImageWithFallback'
import { environment } from './environment'
import { toRemoteImageUrl } from './toRemoteImageUrl'

type CustomImageRenderProps = Omit<ImageWithFallbackProps, 'url' | 'onLoad'> & { uri?: unknown }

/** Shows the image at `uri`. Until it has loaded, and if it can't be loaded, shows the bundled `defaultImage`. */
export const CustomImageRender = memo(function CustomImageRender({ uri, ...frame }: CustomImageRenderProps) {
  const address = toRemoteImageUrl(uri)
  return <ImageWithFallback {...frame} url={address && `${address}?${environment.packVersion}`} />
})
