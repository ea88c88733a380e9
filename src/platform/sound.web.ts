import { Asset } from 'expo-asset'
import { soundFile } from '#poker/customer_build_config/soundFiles'
import { playReport } from './playReport'
import type { LoadSound } from './sound.types'

/** Players that have done their work, by file: to load one costs the page more than all that it plays. */
const resting = new Map<string, HTMLAudioElement[]>()

function playerOf(fileName: string) {
  const source = soundFile(fileName)
  return source === undefined ? undefined : (resting.get(fileName)?.pop() ?? new Audio(Asset.fromModule(source).uri))
}

function rest(fileName: string, player: HTMLAudioElement) {
  player.pause()
  player.onended = player.onerror = null
  // One that could not be fetched would stay silent.
  if (player.error) return
  player.volume = 1
  resting.set(fileName, [...(resting.get(fileName) ?? []), player])
}

/** The browser refuses every sound before the player's first tap: such a play ends at once, as a failure. */
export const loadSound: LoadSound = (fileName, onLoad) => {
  let player = playerOf(fileName)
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
      // One that has come to its end begins anew by itself, and that is cheaper.
      if (!player.ended) player.currentTime = 0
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
      if (player) rest(fileName, player)
      player = undefined
    },
  }
}
