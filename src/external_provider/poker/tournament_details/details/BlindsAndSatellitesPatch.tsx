import { tell } from '#poker/services/tell'
import { overlayTexts } from '../header/HeaderTopic'
import { PlateLink } from './PlateLink'

const openBlinds = () => {
  tell('SET_HEADER_TOPIC', overlayTexts().blindStructure)
  tell('OPEN_BLIND_STRUCTURE', true)
}

export const BlindsAndSatellitesPatch = () => <PlateLink text={overlayTexts().blindStructure} onPress={openBlinds} />
