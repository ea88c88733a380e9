import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { StaticKey } from '#poker/core/StaticKey'
import { tableBackground } from '#poker/core/tableBackground'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'

/** The launcher draws the room behind the table; a popup that dims the table has it dimmed as well. */
export function dimRoom() {
  if (StaticKey.IS_DESKTOP_BROWSER) return
  const { shadow_bg } = ColorPalettesProvider.popups
  ExternalBroadcaster.communicateToOperator('updateGameBgBackDrop', tableBackground(), shadow_bg)
}

export function showRoom() {
  if (!StaticKey.IS_DESKTOP_BROWSER) ExternalBroadcaster.communicateToOperator('updateGameBg', tableBackground())
}
