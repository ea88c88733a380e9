import { type PlayingSound, ports } from '#poker/services/table/ports'
import { device } from '#platform/device'
import { drawTogether } from '#platform/drawTogether'
import { loadSound } from '#platform/sound'

const loadTableSound = (fileName: string) =>
  new Promise<PlayingSound | undefined>((loaded) => {
    const sound = loadSound(fileName, (error) => loaded(error ? undefined : playing))
    const playing: PlayingSound = { ...sound, play: () => new Promise((ended) => sound.play(ended)) }
  })

/** Gives the tables what they need of the device. */
export function fillPorts() {
  ports.loadSound = loadTableSound
  ports.drawTogether = drawTogether
  ports.uniqueId = device.uniqueId
}
