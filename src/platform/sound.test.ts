import type * as phone from './sound'

const playerEvents: string[] = []
/** Behaves like an Android audio player: a finished sound plays again as soon as it is rewound. */
const mockPhone = { playerCount: 0, record: (_event: string) => {}, finish: () => {} }
mockPhone.record = (event) => void playerEvents.push(event)
jest.mock('expo-audio', () => ({
  setAudioModeAsync: async () => {},
  createAudioPlayer: () => {
    mockPhone.playerCount++
    let [wantsToPlay, hasEnded] = [false, false]
    return {
      addListener: (_name: string, report: (status: object) => void) =>
        (mockPhone.finish = () => {
          hasEnded = true
          report({ didJustFinish: true })
        }),
      seekTo: async () => {
        if (hasEnded && wantsToPlay) mockPhone.record('plays by itself')
        hasEnded = false
      },
      play: () => {
        wantsToPlay = true
        mockPhone.record('play')
      },
      pause: () => {
        wantsToPlay = false
        mockPhone.record('pause')
      },
      set volume(volume: number) {
        mockPhone.record(`volume ${volume}`)
      },
    }
  },
}))

// The full file name loads the phone's version. Without the extension, the test would get the browser's.
const { loadSound } = jest.requireActual<typeof phone>('./sound.ts')
const flushPromises = () => new Promise(setImmediate)
/** Ends a sound in the same way as the tables do. */
const stopSound = (sound: ReturnType<typeof loadSound>) => {
  sound.setVolume(0)
  sound.stop()
  sound.release()
}

beforeEach(() => void (playerEvents.length = 0))

test('a sound that was replaced cannot stop or mute the next one', async () => {
  const [first, second] = [loadSound('pot_chip.mp3'), loadSound('pot_chip.mp3')]
  const ends: string[] = []
  first.play((hasFinished) => {
    ends.push(`first ${hasFinished}`)
    stopSound(first)
  })
  await flushPromises()
  second.play((hasFinished) => ends.push(`second ${hasFinished}`))
  mockPhone.finish() // the late report for the first sound
  await flushPromises()
  expect(playerEvents).toEqual(['volume 1', 'play', 'volume 1', 'play'])
  expect(ends).toEqual(['first false'])

  mockPhone.finish()
  expect(ends).toEqual(['first false', 'second true'])
  stopSound(second)
  loadSound('pot_chip.mp3').play()
  await flushPromises()
  expect(playerEvents.slice(-4)).toEqual(['volume 0', 'pause', 'volume 1', 'play'])
  expect(mockPhone.playerCount).toBe(1)
})

test('a sound that is stopped before it has started never plays', async () => {
  const sound = loadSound('pot_chip.mp3')
  const onEnd = jest.fn()
  sound.play(onEnd)
  sound.stop()
  await flushPromises()
  expect(playerEvents).not.toContain('play')
  expect(onEnd.mock.calls).toEqual([[false]])
})

test('a sound that has ended does not play again automatically', async () => {
  for (let play = 0; play < 2; play++) {
    loadSound('pot_chip.mp3').play()
    await flushPromises()
    mockPhone.finish()
  }
  expect(playerEvents).not.toContain('plays by itself')
})
