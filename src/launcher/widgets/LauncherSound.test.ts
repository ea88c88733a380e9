import type { LoadSound } from '#platform/sound.types'
import { DataStorage } from '../core/DataStorage'
import { installFakeStorage } from '../testing/fakeOperator'
import { LauncherSound } from './LauncherSound'

installFakeStorage()

function createFakeSounds() {
  const calls: string[] = []
  let end: (hasFinished: boolean) => void = () => {}
  const load: LoadSound = (name) => ({
    play(onEnd) {
      calls.push(`play ${name}`)
      end = (hasFinished) => onEnd?.(hasFinished)
    },
    setVolume: () => {},
    stop: () => void calls.push(`stop ${name}`),
    release: () => void calls.push(`release ${name}`),
  })
  return { calls, sound: new LauncherSound(load), end: (hasFinished: boolean) => end(hasFinished) }
}

test('the launcher repeats a sound, and replaces one that is still loading', async () => {
  const { calls, sound, end } = createFakeSounds()
  await Promise.all([sound.loadSound('rain'), sound.loadSound('wind')])
  end(true)
  end(false)
  sound.release()
  expect(calls).toEqual(['release rain', 'play wind', 'play wind', 'release wind'])
})

test('with sounds turned off, a sound plays only on request', async () => {
  await DataStorage.getInstance().setData('sound', false)
  const { calls, sound } = createFakeSounds()
  await sound.loadSound('rain')
  expect(calls).toEqual([])
  sound.playSound()
  sound.stopSound()
  expect(calls).toEqual(['play rain', 'stop rain'])
})
