import { useState } from 'react'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { tableBackground } from '#poker/core/tableBackground'
import { useEvent } from '#poker/core/useEvent'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { processValues } from '#shared/processValues'
import type { LottieDocument } from '#platform/lottie.types'
import { CustomLottie } from '#shared/views/CustomLottie'

/** The room behind the tables. Inside the launcher it is the launcher that draws it, behind the whole app. */
export function MainBG() {
  const [room, setRoom] = useState<object>()
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.THEME_ENGINE_CHANGE_UPDATE, () => {
    setRoom(tableBackground())
    if (processValues.isInGameScreen && !processValues.hideGame)
      ExternalBroadcaster.communicateToOperator('updateGameBg', tableBackground())
  })
  return room && !processValues.isInGameScreen ? <CustomLottie lottieFile={room as LottieDocument} /> : null
}
