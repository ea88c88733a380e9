import { toPagePoints } from '#poker/core/pageSizes'
import { ResponsiveHeight, ResponsiveWidth } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'

const container = { width: '100%', height: '100%', justifyContent: 'center' } as const
const press = { width: '100%', height: '80%', justifyContent: 'center', alignItems: 'flex-start' } as const

export const BackHandlerStyles = createResponsiveSheet(() => ({
  p_container: container,
  p_press: press,
  p_image: { width: ResponsiveWidth(0.04, 0.07), height: ResponsiveHeight(0.05, 0.018472906) },
  d_image: { width: toPagePoints(22), height: toPagePoints(22) },
}))
