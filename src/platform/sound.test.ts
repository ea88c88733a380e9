import type * as phone from './sound'

const heard: string[] = []
/** What is known of Android's players: one that has come to its end plays on as soon as it is led back to its start. */
const mockPhone = { made: 0, tell: (_event: string) => {}, finish: () => {} }
mockPhone.tell = (event) => void heard.push(event)
jest.mock('expo-audio', () => ({
  setAudioModeAsync: async () => {},
  createAudioPlayer: () => {
    mockPhone.made++
    let [wantsToPlay, isAtEnd] = [false, false]
    return {
      addListener: (_name: string, report: (status: object) => void) =>
        (mockPhone.finish = () => {
          isAtEnd = true
          report({ didJustFinish: true })
        }),
      seekTo: async () => {
        if (isAtEnd && wantsToPlay) mockPhone.tell('plays by itself')
        isAtEnd = false
      },
      play: () => {
        wantsToPlay = true
        mockPhone.tell('play')
      },
      pause: () => {
        wantsToPlay = false
        mockPhone.tell('pause')
      },
      set volume(volume: number) {
        mockPhone.tell(`volume ${volume}`)
      },
    }
  },
}))

// The phone's twin, by its full name: without it Node would get the browser's.
const { loadSound } = jest.requireActual<typeof phone>('./sound.ts')
const begun = () => new Promise(setImmediate)
/** As the tables let a sound go. */
const silence = (sound: ReturnType<typeof loadSound>) => {
  sound.setVolume(0)
  sound.stop()
  sound.release()
}

beforeEach(() => void (heard.length = 0))

test('a sound that is played over has no more say, and the next one is as loud', async () => {
  const [first, second] = [loadSound('pot_chip.mp3'), loadSound('pot_chip.mp3')]
  const ends: string[] = []
  first.play((isHeard) => {
    ends.push(`first ${isHeard}`)
    silence(first)
  })
  await begun()
  second.play((isHeard) => ends.push(`second ${isHeard}`))
  mockPhone.finish() // of the first one, told late
  await begun()
  expect(heard).toEqual(['volume 1', 'play', 'volume 1', 'play'])
  expect(ends).toEqual(['first false'])

  mockPhone.finish()
  expect(ends).toEqual(['first false', 'second true'])
  silence(second)
  loadSound('pot_chip.mp3').play()
  await begun()
  expect(heard.slice(-4)).toEqual(['volume 0', 'pause', 'volume 1', 'play'])
  expect(mockPhone.made).toBe(1)
})

test('a sound that is stopped at once never begins', async () => {
  const sound = loadSound('pot_chip.mp3')
  const onEnd = jest.fn()
  sound.play(onEnd)
  sound.stop()
  await begun()
  expect(heard).not.toContain('play')
  expect(onEnd.mock.calls).toEqual([[false]])
})

test('a sound that has ended waits for its next play: a phone may be silent by then', async () => {
  for (let play = 0; play < 2; play++) {
    loadSound('pot_chip.mp3').play()
    await begun()
    mockPhone.finish()
  }
  expect(heard).not.toContain('plays by itself')
})
