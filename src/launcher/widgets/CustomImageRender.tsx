import { ImageWithFallback, type ImageWithFallbackProps } from '#shared/views/ImageWithFallback'
import { environment } from '../core/environment'

type CustomImageRenderProps = Omit<ImageWithFallbackProps, 'url'> & { uri?: string }

export const CustomImageRender = ({ uri, ...frame }: CustomImageRenderProps) => (
  <ImageWithFallback {...frame} url={uri && `${uri}?${environment.launcherVersion}`} />
)
