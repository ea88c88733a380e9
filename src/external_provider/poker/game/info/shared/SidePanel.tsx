import type { ReactNode } from 'react'
import type { ViewStyle } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveWidth } from '#poker/core/responsive'
import { responsiveSheet } from '#shared/responsiveSheet'
import { tilesColumn, tilesRow } from '../../layout/tilesRoom'
import { Drawer } from '../../popups/Drawer'
import { useRoomBelow } from '../../popups/notices/deskPlace'

type SidePanelProps = {
  label: string
  side: 'left' | 'right'
  closed: () => void
  children: (close: () => void) => ReactNode
}

/** A panel as high as the table, over the table and the dimmed room. */
export function SidePanel({ label, side, closed, children }: SidePanelProps) {
  const { width } = SidePanelStyle[side]
  const paddingBottom = useRoomBelow()
  return (
    <Drawer
      label={label}
      from={side === 'left' ? -width : width}
      tint={popups.shadow_bg}
      style={[SidePanelStyle.panel, SidePanelStyle[side], { paddingBottom }]}
      closed={closed}
    >
      {children}
    </Drawer>
  )
}

const { popups } = ColorPalettesProvider

const SidePanelStyle = responsiveSheet(() => ({
  panel: {
    top: 0,
    height: '100%',
    paddingTop: tilesRow(),
    overflow: 'hidden',
    borderColor: popups.border_color,
    backgroundColor: popups.primary_bg,
  } satisfies ViewStyle,
  left: {
    left: 0,
    width: ResponsiveWidth(0.717333333, 0.842666667, 0.5),
    borderRightWidth: 1,
  } satisfies ViewStyle,
  right: {
    right: tilesColumn(),
    width: ResponsiveWidth(0.717333333, 0.842666667),
    borderLeftWidth: 1,
    borderTopLeftRadius: 16,
    borderBottomLeftRadius: 16,
  } satisfies ViewStyle,
}))
