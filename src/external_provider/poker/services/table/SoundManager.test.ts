import { StaticKey } from '#poker/core/StaticKey'
import { ports, type PlayingSound } from './ports'
import { SoundManager, SoundType } from './SoundManager'

const withoutSounds = ports.loadSound
const sounds = new SoundManager()
/** Ends each playing sound, well or not. */
let ends: ((heard: boolean) => void)[]
let files: string[]
let released: number

const loaded = () => new Promise((go) => setImmediate(go))

beforeEach(() => {
  ends = []
  files = []
  released = 0
  StaticKey.THEME_ENGINE_OBJECT.soundType = 1
  ports.loadSound = (fileName) => {
    files.push(fileName)
    const player: PlayingSound = {
      play: () => new Promise((end) => ends.push(end)),
      setVolume: () => undefined,
      stop: () => undefined,
      release: () => {
        released++
      },
    }
    return Promise.resolve(player)
  }
})
afterAll(() => (ports.loadSound = withoutSounds))

test('sounds overlap, and each is let go when it ends or fails', async () => {
  sounds.playSound(SoundType.WINNING)
  sounds.playSound(SoundType.POT_CHIP)
  await loaded()
  expect(files).toEqual(['winning_action.mp3', 'pot_chip.mp3'])
  expect(sounds.sounds).toHaveLength(2)
  ends[0]!(true)
  ends[1]!(false)
  await loaded()
  expect([sounds.sounds.length, released]).toEqual([0, 2])
})

test('a stopped sound is released once, although it ends later', async () => {
  sounds.playSound(SoundType.PLAYER_TURN)
  await loaded()
  sounds.stopAllSounds()
  ends[0]!(false)
  await loaded()
  expect(released).toBe(1)
})

test.each([0, '1'])('with the setting %p the table is silent', async (soundType) => {
  StaticKey.THEME_ENGINE_OBJECT.soundType = soundType as number
  sounds.playSound(SoundType.POT_CHIP)
  await loaded()
  expect(files).toEqual([])
})

test('a sound that cannot be loaded is skipped', async () => {
  ports.loadSound = withoutSounds
  sounds.playSound(SoundType.POT_CHIP)
  await loaded()
  expect(sounds.sounds).toEqual([])
})
