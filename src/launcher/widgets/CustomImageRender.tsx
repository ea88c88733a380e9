import { ImageWithFallback, type ImageWithFallbackProps } from '#shared/views/ImageWithFallback'
import { environment } from '../core/environment'

type CustomImageRenderProps = Omit<ImageWithFallbackProps, 'address'> & { uri?: string }

export const CustomImageRender = ({ uri, ...frame }: CustomImageRenderProps) => (
  <ImageWithFallback {...frame} address={uri && `${uri}?${environment.launcherVersion}`} />
)
