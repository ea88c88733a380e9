import { StaticKey } from '#poker/core/StaticKey'
import { deviceServices, type LoadedSound } from './deviceServices'
import { SoundManager, SoundType } from './SoundManager'

const originalLoadSound = deviceServices.loadSound
const sounds = new SoundManager()
/** For each sound that is playing, a function that ends it. `hasPlayed` is false if the sound failed to play. */
let endSoundCallbacks: ((hasPlayed: boolean) => void)[]
let files: string[]
let released: number

const waitForSoundEvents = () => new Promise((resolve) => setImmediate(resolve))

beforeEach(() => {
  endSoundCallbacks = []
  files = []
  released = 0
  StaticKey.THEME_ENGINE_OBJECT.soundType = 1
  deviceServices.loadSound = (fileName) => {
    files.push(fileName)
    const loadedSound: LoadedSound = {
      play: () => new Promise((end) => endSoundCallbacks.push(end)),
      setVolume: () => undefined,
      stop: () => undefined,
      release: () => {
        released++
      },
    }
    return Promise.resolve(loadedSound)
  }
})
afterAll(() => (deviceServices.loadSound = originalLoadSound))

test('table sounds can overlap, and each is released when it ends or fails', async () => {
  sounds.playSound(SoundType.WINNING)
  sounds.playSound(SoundType.POT_CHIP)
  await waitForSoundEvents()
  expect(files).toEqual(['winning_action.mp3', 'pot_chip.mp3'])
  expect(sounds.sounds).toHaveLength(2)
  endSoundCallbacks[0]!(true)
  endSoundCallbacks[1]!(false)
  await waitForSoundEvents()
  expect([sounds.sounds.length, released]).toEqual([0, 2])
})

test('a stopped sound is released only once, even if it ends later', async () => {
  sounds.playSound(SoundType.PLAYER_TURN)
  await waitForSoundEvents()
  sounds.stopAllSounds()
  endSoundCallbacks[0]!(false)
  await waitForSoundEvents()
  expect(released).toBe(1)
})

test.each([0, '1'])('no sound is played if the sound setting is %p', async (soundType) => {
  StaticKey.THEME_ENGINE_OBJECT.soundType = soundType as number
  sounds.playSound(SoundType.POT_CHIP)
  await waitForSoundEvents()
  expect(files).toEqual([])
})

test('a sound that cannot be loaded is skipped', async () => {
  deviceServices.loadSound = originalLoadSound
  sounds.playSound(SoundType.POT_CHIP)
  await waitForSoundEvents()
  expect(sounds.sounds).toEqual([])
})
