import { useState } from 'react'
import { showBackdrop } from '#poker/core/backdrop'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { loadTableBackground, getTableBackground } from '#poker/core/tableBackground'
import { useEvent } from '#shared/useEvent'
import { processValues } from '#shared/processValues'
import type { LottieDocument } from '#platform/lottie.types'
import { CustomLottie } from '#shared/views/CustomLottie'

/**
 * The background of the tables. Draws nothing inside the launcher, because the launcher draws the background behind the
 * whole app.
 */
export function MainBG() {
  const [background, setBackground] = useState<object | ''>('')
  const drawBackground = () => {
    // Don't draw the background if the player has returned to the lobby in the meantime.
    if (StaticKey.CURRENT_SCREEN_NAME !== SCREEN_NAMES.GAME) return
    setBackground(getTableBackground())
    showBackdrop()
  }
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.THEME_ENGINE_CHANGE_UPDATE, () => {
    drawBackground()
    void loadTableBackground().then((isNew) => isNew && drawBackground())
  })
  return background && !processValues.isInGameScreen ? <CustomLottie lottieFile={background as LottieDocument} /> : null
}
