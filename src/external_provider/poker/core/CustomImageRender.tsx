import { PictureFrame, type PictureFrameProps } from '#shared/views/PictureFrame'
import { environment } from './environment'
import { remoteImageAddress } from './remoteImageAddress'

type CustomImageRenderProps = Omit<PictureFrameProps, 'address' | 'onLoad'> & { uri?: unknown }

/** A picture of the app; what the server names in its place may be no address. */
export function CustomImageRender({ uri, ...frame }: CustomImageRenderProps) {
  const address = remoteImageAddress(uri)
  return <PictureFrame {...frame} address={address && `${address}?${environment.packVersion}`} />
}
