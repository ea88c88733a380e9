import { PictureFrame, type PictureFrameProps } from '#shared/views/PictureFrame'
import { environment } from '../core/environment'

type CustomImageRenderProps = Omit<PictureFrameProps, 'address'> & { uri?: string }

export const CustomImageRender = ({ uri, ...frame }: CustomImageRenderProps) => (
  <PictureFrame {...frame} address={uri && `${uri}?${environment.launcherVersion}`} />
)
