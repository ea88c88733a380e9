import type { ReactNode } from 'react'
import type { ViewStyle } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { ResponsiveWidth } from '#poker/core/responsive'
import { createResponsiveSheet } from '#shared/createResponsiveSheet'
import { tileColumnWidth, tileRowHeight } from '../../layout/tileSpace'
import { Drawer } from '../../popups/Drawer'
import { useWaitingTableSpace } from '../../popups/notices/desktopMessagePosition'

type SidePanelProps = {
  label: string
  side: 'left' | 'right'
  onClosed: () => void
  children: (close: () => void) => ReactNode
}

/** A panel at the left or right side, as high as the table. The rest of the screen is dimmed. */
export function SidePanel({ label, side, onClosed, children }: SidePanelProps) {
  const { width } = SidePanelStyle[side]
  const paddingBottom = useWaitingTableSpace()
  return (
    <Drawer
      label={label}
      slideOffset={side === 'left' ? -width : width}
      tint={popups.shadow_bg}
      style={[SidePanelStyle.panel, SidePanelStyle[side], { paddingBottom }]}
      onClosed={onClosed}
    >
      {children}
    </Drawer>
  )
}

const { popups } = ColorPalettesProvider

const SidePanelStyle = createResponsiveSheet(() => ({
  panel: {
    top: 0,
    height: '100%',
    paddingTop: tileRowHeight(),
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
    right: tileColumnWidth(),
    width: ResponsiveWidth(0.717333333, 0.842666667),
    borderLeftWidth: 1,
    borderTopLeftRadius: 16,
    borderBottomLeftRadius: 16,
  } satisfies ViewStyle,
}))
