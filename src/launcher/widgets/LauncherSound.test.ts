import type { LoadSound } from '#platform/sound.types'
import { DataStorage } from '../core/DataStorage'
import { installFakeStorage } from '../testing/fakeOperator'
import { LauncherSound } from './LauncherSound'

installFakeStorage()

function createFakeSounds() {
  const told: string[] = []
  let end: (isHeard: boolean) => void = () => {}
  const load: LoadSound = (name) => ({
    play(onEnd) {
      told.push(`play ${name}`)
      end = (isHeard) => onEnd?.(isHeard)
    },
    setVolume: () => {},
    stop: () => void told.push(`stop ${name}`),
    release: () => void told.push(`release ${name}`),
  })
  return { told, sound: new LauncherSound(load), end: (isHeard: boolean) => end(isHeard) }
}

test('the launcher repeats a sound, and replaces one that is still loading', async () => {
  const { told, sound, end } = createFakeSounds()
  await Promise.all([sound.loadSound('rain'), sound.loadSound('wind')])
  end(true)
  end(false)
  sound.release()
  expect(told).toEqual(['release rain', 'play wind', 'play wind', 'release wind'])
})

test('with sounds turned off, a sound plays only on request', async () => {
  await DataStorage.getInstance().setData('sound', false)
  const { told, sound } = createFakeSounds()
  await sound.loadSound('rain')
  expect(told).toEqual([])
  sound.playSound()
  sound.stopSound()
  expect(told).toEqual(['play rain', 'stop rain'])
})
