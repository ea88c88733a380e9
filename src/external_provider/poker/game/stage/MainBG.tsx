import { useState } from 'react'
import { showBackdrop } from '#poker/core/backdrop'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { fetchTableBackground, tableBackground } from '#poker/core/tableBackground'
import { useEvent } from '#shared/useEvent'
import { processValues } from '#shared/processValues'
import type { LottieDocument } from '#platform/lottie.types'
import { CustomLottie } from '#shared/views/CustomLottie'

/** The room behind the tables. Inside the launcher it is the launcher that draws it, behind the whole app. */
export function MainBG() {
  const [room, setRoom] = useState<object | ''>('')
  const draw = () => {
    // The player may be back in the lobby by now.
    if (StaticKey.CURRENT_SCREEN_NAME !== SCREEN_NAMES.GAME) return
    setRoom(tableBackground())
    showBackdrop()
  }
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.THEME_ENGINE_CHANGE_UPDATE, () => {
    draw()
    void fetchTableBackground().then((isNew) => isNew && draw())
  })
  return room && !processValues.isInGameScreen ? <CustomLottie lottieFile={room as LottieDocument} /> : null
}
