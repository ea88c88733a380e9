import { Asset } from 'expo-asset'
import { soundFile } from '#poker/customer_build_config/soundFiles'
import { playReport } from './playReport'
import type { LoadSound } from './sound.types'

/** The browser refuses every sound before the player's first tap: such a play ends at once, as a failure. */
export const loadSound: LoadSound = (fileName, onLoad) => {
  const source = soundFile(fileName)
  const player = source === undefined ? undefined : new Audio(Asset.fromModule(source).uri)
  const { begin, end } = playReport()
  if (player) {
    player.onended = () => end(true)
    player.onerror = () => end(false)
  }
  queueMicrotask(() => onLoad?.(player ? null : new Error(`No sound file ${fileName}`)))
  return {
    play(onEnd) {
      begin(onEnd)
      if (!player) return end(false)
      player.currentTime = 0
      player.play().catch(() => end(false))
    },
    setVolume(volume) {
      if (player) player.volume = volume
    },
    stop() {
      player?.pause()
      end(false)
    },
    release() {
      end(false)
      player?.pause()
      player?.removeAttribute('src')
    },
  }
}
