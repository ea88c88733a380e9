import { Asset } from 'expo-asset'
import { soundFile, soundFiles } from '#poker/customer_build_config/soundFiles'
import { playReport } from './playReport'
import type { LoadSound } from './sound.types'

/** Players that have done their work, by file: to load one costs the page more than all that it plays. */
const resting = new Map<string, HTMLAudioElement[]>()

/** It fetches its file when it first plays. */
const makePlayer = (source: number) =>
  Object.assign(new Audio(), { preload: 'none', src: Asset.fromModule(source).uri })

function playerOf(fileName: string) {
  const source = soundFile(fileName)
  return source === undefined ? undefined : (resting.get(fileName)?.pop() ?? makePlayer(source))
}

function rest(fileName: string, player: HTMLAudioElement) {
  player.pause()
  player.onended = player.onerror = null
  // One whose file could not be fetched tries again at its next sound.
  if (player.error) player.load()
  player.volume = 1
  resting.set(fileName, [...(resting.get(fileName) ?? []), player])
}

/**
 * Some browsers play by themselves only what was made in a press. The first one makes two players for each file: a check
 * may follow another before that has been heard to its end.
 */
function makePlayers() {
  for (const [name, source] of soundFiles) resting.set(`${name}.mp3`, [makePlayer(source), makePlayer(source)])
  // As on the phone, the player's own music goes on, and a phone that is switched to silent stays so.
  const { audioSession } = navigator as { audioSession?: { type: string } }
  if (audioSession) audioSession.type = 'ambient'
}
globalThis.document?.addEventListener('click', makePlayers, { capture: true, once: true })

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
