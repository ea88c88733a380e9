import { createAudioPlayer, setAudioModeAsync } from 'expo-audio'
import { getSoundFile } from '#poker/customer_build_config/soundFiles'
import { createPlayReporter } from './playReport'
import type { LoadSound, Sound } from './sound.types'

/** Lets the sounds of the tables mix with the player's own music. */
setAudioModeAsync({ playsInSilentMode: false, interruptionMode: 'mixWithOthers' }).catch(() => {
  // Without this mode, the player's music pauses, but the game still works.
})

/**
 * One audio player per file. They are reused, because Android never frees them, and creating one interrupts the
 * dealing.
 */
const audioPlayers = new Map<string, ReturnType<typeof createPlayer>>()

function createPlayer(source: number) {
  const audio = createAudioPlayer(source)
  const player = { audio, ...createPlayReporter(), currentSound: undefined as Sound | undefined, isStarted: false }
  audio.addListener('playbackStatusUpdate', ({ didJustFinish }) => {
    // Android can report the end of the previous playback late, so ignore that report.
    if (!didJustFinish || !player.isStarted) return
    // Pause, because a finished sound would play again when it is rewound, even on a muted phone.
    audio.pause()
    player.reportEnd(true)
  })
  return player
}

function getAudioPlayer(fileName: string) {
  const source = getSoundFile(fileName)
  if (source === undefined) return undefined
  const player = audioPlayers.get(fileName) ?? createPlayer(source)
  audioPlayers.set(fileName, player)
  return player
}

export const loadSound: LoadSound = (fileName, onLoad) => {
  const player = getAudioPlayer(fileName)
  queueMicrotask(() => onLoad?.(player ? null : new Error(`No sound file ${fileName}`)))
  let volume = 1
  /** Returns whether this sound still owns the audio player, which another sound may have taken over. */
  const isCurrent = () => player?.currentSound === sound
  const stop = () => {
    if (!player || !isCurrent()) return
    player.currentSound = undefined
    player.audio.pause()
    player.reportEnd(false)
  }
  const sound: Sound = {
    play(onEnd) {
      if (!player) return onEnd?.(false)
      const { audio, trackPlayback, reportEnd } = player
      Object.assign(player, { currentSound: sound, isStarted: false })
      trackPlayback(onEnd)
      audio.volume = volume
      audio
        .seekTo(0)
        .then(() => {
          if (!isCurrent()) return
          player.isStarted = true
          audio.play()
        })
        .catch(() => isCurrent() && reportEnd(false))
    },
    setVolume(newVolume) {
      volume = newVolume
      if (player && isCurrent()) player.audio.volume = newVolume
    },
    stop,
    release: stop,
  }
  return sound
}
