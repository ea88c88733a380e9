import type { LottiePlayer } from 'lottie-web'
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { View } from 'react-native'
import { retryUntilLoaded } from '#shared/retryUntilLoaded'
import { LottiePlayback } from './LottiePlayback'
import type { LottieProps } from './lottie.types'

const ASPECT_RATIO_SETTINGS = { cover: 'xMidYMid slice', contain: 'xMidYMid meet', center: 'xMidYMid meet' }

let loadedPlayer: LottiePlayer | undefined

/** Loads the animation player. It isn't part of the first download, because the sign-in has no animations. */
export async function loadLottiePlayer() {
  loadedPlayer = (await retryUntilLoaded(() => import('lottie-web/build/player/lottie_light'))).default
}

/** Shows a Lottie animation, fitted into its box as on the phone. */
export function Lottie({
  document,
  loop = false,
  autoPlay = false,
  progress,
  resizeMode = 'contain',
  style,
  onFinish,
  ref,
}: LottieProps) {
  const container = useRef<View>(null)
  const playback = useRef<LottiePlayback | null>(null)
  const isPlayRequested = useRef(false)
  const [isReady, setReady] = useState(loadedPlayer !== undefined)
  useEffect(() => {
    if (isReady) return
    let isMounted = true
    void loadLottiePlayer().then(() => isMounted && setReady(true))
    return () => void (isMounted = false)
  }, [isReady])

  const latestOnFinish = useRef(onFinish)
  useEffect(() => {
    latestOnFinish.current = onFinish
  })

  useEffect(() => {
    if (!isReady || !loadedPlayer) return
    const item = loadedPlayer.loadAnimation({
      container: container.current as unknown as Element,
      renderer: 'svg',
      loop: false,
      autoplay: false,
      // The animation player modifies its document, so pass a copy.
      animationData: structuredClone(document),
      rendererSettings: { preserveAspectRatio: ASPECT_RATIO_SETTINGS[resizeMode] },
    })
    const newPlayback = new LottiePlayback(item, document, loop, (finished) => latestOnFinish.current?.(finished))
    playback.current = newPlayback
    if (autoPlay) newPlayback.play()
    return () => {
      playback.current = null
      newPlayback.close()
    }
  }, [isReady, document, loop, autoPlay, resizeMode])

  useEffect(() => {
    const showProgress = (value: number) => playback.current?.showFrameAt(value)
    if (progress === undefined) return
    if (typeof progress === 'number') return showProgress(progress)
    const listener = progress.addListener(({ value }) => showProgress(value))
    showProgress((progress as unknown as { __getValue: () => number }).__getValue())
    return () => progress.removeListener(listener)
  }, [progress, isReady, document, loop, autoPlay, resizeMode])

  const play = () => {
    isPlayRequested.current = !playback.current
    playback.current?.play()
  }
  const pause = () => {
    isPlayRequested.current = false
    playback.current?.pause()
  }
  useImperativeHandle(ref, () => ({ play, pause }))
  const playIfRequested = useEffectEvent(() => isPlayRequested.current && play())
  useEffect(() => {
    if (isReady) playIfRequested()
  }, [isReady])
  return <View ref={container} style={[{ width: '100%', height: '100%' }, style]} />
}
