import type { LoadSound } from '#platform/sound.types'
import { DataStorage } from '../core/DataStorage'
import { freshDevice } from '../testing/startOperator'
import { LauncherSound } from './LauncherSound'

freshDevice()

function fakeSounds() {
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

test('the sound goes round, and a second one takes the place of the first while that is still loading', async () => {
  const { told, sound, end } = fakeSounds()
  await Promise.all([sound.loadSound('rain'), sound.loadSound('wind')])
  end(true)
  end(false)
  sound.release()
  expect(told).toEqual(['release rain', 'play wind', 'play wind', 'release wind'])
})

test('whoever has switched sounds off hears nothing until he asks for it', async () => {
  await DataStorage.getInstance().setData('sound', false)
  const { told, sound } = fakeSounds()
  await sound.loadSound('rain')
  expect(told).toEqual([])
  sound.playSound()
  sound.stopSound()
  expect(told).toEqual(['play rain', 'stop rain'])
})
