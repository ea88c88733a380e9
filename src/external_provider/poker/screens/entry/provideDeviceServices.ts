import { type LoadedSound, deviceServices } from '#poker/services/table/deviceServices'
import { device } from '#platform/device'
import { renderInOneFrame } from '#platform/renderInOneFrame'
import { loadSound } from '#platform/sound'

const loadTableSound = (fileName: string) =>
  new Promise<LoadedSound | undefined>((onLoaded) => {
    const sound = loadSound(fileName, (error) => onLoaded(error ? undefined : playableSound))
    const playableSound: LoadedSound = { ...sound, play: () => new Promise((onEnded) => sound.play(onEnded)) }
  })

/** Provides the table services with sound, rendering and the device id. */
export function provideDeviceServices() {
  deviceServices.loadSound = loadTableSound
  deviceServices.batchUpdates = renderInOneFrame
  deviceServices.uniqueId = device.getUniqueId
}
