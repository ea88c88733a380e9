import { createAudioPlayer, setAudioModeAsync } from 'expo-audio'
import { soundFile } from '#poker/customer_build_config/soundFiles'
import { playReport } from './playReport'
import type { LoadSound, Sound } from './sound.types'

/** The table's sounds mix with the player's own music. */
setAudioModeAsync({ playsInSilentMode: false, interruptionMode: 'mixWithOthers' }).catch(() => {
  // Without this mode the music pauses; the game goes on.
})

/** One player for each file: Android never frees one, and making it stops the dealing for a moment. */
const players = new Map<string, ReturnType<typeof makePlayer>>()

function makePlayer(source: number) {
  const audio = createAudioPlayer(source)
  const player = { audio, ...playReport(), playedBy: undefined as Sound | undefined, isStarted: false }
  audio.addListener('playbackStatusUpdate', ({ didJustFinish }) => {
    // The end of an earlier play may come late.
    if (!didJustFinish || !player.isStarted) return
    // It still wants to play: going back to its start would sound at once, even on a phone that is silent by now.
    audio.pause()
    player.end(true)
  })
  return player
}

function playerOf(fileName: string) {
  const source = soundFile(fileName)
  if (source === undefined) return undefined
  const player = players.get(fileName) ?? makePlayer(source)
  players.set(fileName, player)
  return player
}

export const loadSound: LoadSound = (fileName, onLoad) => {
  const player = playerOf(fileName)
  queueMicrotask(() => onLoad?.(player ? null : new Error(`No sound file ${fileName}`)))
  let volume = 1
  /** Who has been played over has no more say. */
  const isMine = () => player?.playedBy === sound
  const stop = () => {
    if (!player || !isMine()) return
    player.playedBy = undefined
    player.audio.pause()
    player.end(false)
  }
  const sound: Sound = {
    play(onEnd) {
      if (!player) return onEnd?.(false)
      const { audio, begin, end } = player
      Object.assign(player, { playedBy: sound, isStarted: false })
      begin(onEnd)
      audio.volume = volume
      audio
        .seekTo(0)
        .then(() => {
          if (!isMine()) return
          player.isStarted = true
          audio.play()
        })
        .catch(() => isMine() && end(false))
    },
    setVolume(next) {
      volume = next
      if (player && isMine()) player.audio.volume = next
    },
    stop,
    release: stop,
  }
  return sound
}
