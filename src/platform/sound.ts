import { createAudioPlayer, setAudioModeAsync } from 'expo-audio'
import { soundFile } from '#poker/customer_build_config/soundFiles'
import { playReport } from './playReport'
import type { LoadSound } from './sound.types'

/** The table's sounds mix with the player's own music. */
setAudioModeAsync({ playsInSilentMode: false, interruptionMode: 'mixWithOthers' }).catch(() => {
  // Without this mode the music pauses; the game goes on.
})

export const loadSound: LoadSound = (fileName, onLoad) => {
  const source = soundFile(fileName)
  const player = source === undefined ? undefined : createAudioPlayer(source)
  const { begin, end } = playReport()
  player?.addListener('playbackStatusUpdate', (status) => {
    if (status.didJustFinish) end(true)
  })
  queueMicrotask(() => onLoad?.(player ? null : new Error(`No sound file ${fileName}`)))
  return {
    play(onEnd) {
      begin(onEnd)
      if (!player) return end(false)
      player.seekTo(0).then(
        () => player.play(),
        () => end(false),
      )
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
      player?.remove()
    },
  }
}
