import { Asset } from 'expo-asset'
import { loadSound } from './sound'

test('an audio player is reused for the next sound of its file, but simultaneous sounds have one each', () => {
  jest.spyOn(Asset, 'fromModule').mockReturnValue({ uri: 'pot_chip.mp3' } as Asset)
  const AudioPlayer = jest.spyOn(globalThis, 'Audio')
  jest.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue()
  jest.spyOn(HTMLMediaElement.prototype, 'pause').mockReturnValue()
  const ends: string[] = []
  const play = (name: string) => {
    const sound = loadSound('pot_chip.mp3')
    sound.play((hasFinished) => {
      ends.push(`${name} ${hasFinished}`)
      sound.setVolume(0)
      sound.release()
    })
    return sound
  }
  play('first')
  const second = play('second')
  expect(AudioPlayer).toHaveBeenCalledTimes(2)

  const player = AudioPlayer.mock.results[0]!.value as HTMLAudioElement
  player.onended!(new Event('ended'))
  const third = play('third')
  expect(AudioPlayer).toHaveBeenCalledTimes(2)
  expect(player.volume).toBe(1)
  second.stop()
  third.stop()
  expect(ends).toEqual(['first true', 'second false', 'third false'])
})

test('sounds use the audio players that the first click has created, even if a file failed to load at first', () => {
  const AudioPlayer = jest.spyOn(globalThis, 'Audio')
  jest.spyOn(HTMLMediaElement.prototype, 'load').mockReturnValue()
  document.body.click()
  const createdOnClick = AudioPlayer.mock.results.map(({ value }) => value as HTMLAudioElement)
  for (const player of createdOnClick) Object.defineProperty(player, 'error', { value: { code: 2 } })
  AudioPlayer.mockClear()
  for (let round = 0; round < 3; round++) {
    const [first, second] = [loadSound('player_turn.mp3'), loadSound('player_turn.mp3')]
    first.release()
    second.release()
  }
  expect(createdOnClick.length).toBeGreaterThan(0)
  expect(AudioPlayer).not.toHaveBeenCalled()
})
