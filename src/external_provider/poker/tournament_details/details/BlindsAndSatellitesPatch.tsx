import { emitPokerEvent } from '#poker/services/uiEvents'
import { getOverlayTexts } from '../header/HeaderTopic'
import { LinkButton } from './LinkButton'

const openBlinds = () => {
  emitPokerEvent('SET_HEADER_TOPIC', getOverlayTexts().blindStructure)
  emitPokerEvent('OPEN_BLIND_STRUCTURE', true)
}

export const BlindsAndSatellitesPatch = () => (
  <LinkButton text={getOverlayTexts().blindStructure} onPress={openBlinds} />
)
