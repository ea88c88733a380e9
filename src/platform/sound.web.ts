import { Asset } from 'expo-asset'
import { getSoundFile, soundFiles } from '#poker/customer_build_config/soundFiles'
import { createPlayReporter } from './playReport'
import type { LoadSound } from './sound.types'

/** Idle audio players by file name. They are reused, because loading a file costs more than playing it. */
const idlePlayers = new Map<string, HTMLAudioElement[]>()

/** Creates an audio player, which loads its file when it first plays. */
const createPlayer = (source: number) =>
  Object.assign(new Audio(), { preload: 'none', src: Asset.fromModule(source).uri })

function takeAudioPlayer(fileName: string) {
  const source = getSoundFile(fileName)
  return source === undefined ? undefined : (idlePlayers.get(fileName)?.pop() ?? createPlayer(source))
}

function recycleAudioPlayer(fileName: string, player: HTMLAudioElement) {
  player.pause()
  player.onended = player.onerror = null
  // If the file failed to load, load it again for the next playback.
  if (player.error) player.load()
  player.volume = 1
  idlePlayers.set(fileName, [...(idlePlayers.get(fileName) ?? []), player])
}

/**
 * Creates the audio players during the first click, because some browsers otherwise only play sounds during a click.
 * There are two for each file, because a sound can start again before it has ended.
 */
function prepareAudioPlayers() {
  for (const [name, source] of soundFiles) idlePlayers.set(`${name}.mp3`, [createPlayer(source), createPlayer(source)])
  // As in the phone app, the player's own music continues, and a muted phone stays silent.
  const { audioSession } = navigator as { audioSession?: { type: string } }
  if (audioSession) audioSession.type = 'ambient'
}
globalThis.document?.addEventListener('click', prepareAudioPlayers, { capture: true, once: true })

/** Many browsers refuse to play a sound before the player's first tap. `onEnd` then receives false. */
export const loadSound: LoadSound = (fileName, onLoad) => {
  let player = takeAudioPlayer(fileName)
  const { trackPlayback, reportEnd } = createPlayReporter()
  if (player) {
    player.onended = () => reportEnd(true)
    player.onerror = () => reportEnd(false)
  }
  queueMicrotask(() => onLoad?.(player ? null : new Error(`No sound file ${fileName}`)))
  return {
    play(onEnd) {
      trackPlayback(onEnd)
      if (!player) return reportEnd(false)
      // Don't rewind a finished sound: it starts from the beginning automatically, which is cheaper.
      if (!player.ended) player.currentTime = 0
      player.play().catch(() => reportEnd(false))
    },
    setVolume(volume) {
      if (player) player.volume = volume
    },
    stop() {
      player?.pause()
      reportEnd(false)
    },
    release() {
      reportEnd(false)
      if (player) recycleAudioPlayer(fileName, player)
      player = undefined
    },
  }
}
