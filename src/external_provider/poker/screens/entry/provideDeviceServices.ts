import { type LoadedSound, deviceServices } from '#poker/services/table/deviceServices'
import { device } from '#platform/device'
import { renderInOneFrame } from '#platform/renderInOneFrame'
import { loadSound } from '#platform/sound'

const loadTableSound = (fileName: string) =>
  new Promise<LoadedSound | undefined>((loaded) => {
    const sound = loadSound(fileName, (error) => loaded(error ? undefined : playing))
    const playing: LoadedSound = { ...sound, play: () => new Promise((ended) => sound.play(ended)) }
  })

/** Provides the table services with sound, rendering and the device id. */
export function provideDeviceServices() {
  deviceServices.loadSound = loadTableSound
  deviceServices.batchUpdates = renderInOneFrame
  deviceServices.uniqueId = device.getUniqueId
}
