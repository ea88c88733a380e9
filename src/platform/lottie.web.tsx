import type { LottiePlayer } from 'lottie-web'
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { View } from 'react-native'
import { retryUntilLoaded } from '#shared/retryUntilLoaded'
import { LottiePlayback } from './LottiePlayback'
import type { LottieProps } from './lottie.types'

const ASPECT_RATIO_SETTINGS = { cover: 'xMidYMid slice', contain: 'xMidYMid meet', center: 'xMidYMid meet' }

let loadedPlayer: LottiePlayer | undefined

/** Loads the animation player when it is first needed, because the sign-in has no animations. */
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
  const box = useRef<View>(null)
  const film = useRef<LottiePlayback | null>(null)
  const isToldToPlay = useRef(false)
  const [isReady, setReady] = useState(loadedPlayer !== undefined)
  useEffect(() => {
    if (isReady) return
    let isWanted = true
    void loadLottiePlayer().then(() => isWanted && setReady(true))
    return () => void (isWanted = false)
  }, [isReady])

  const told = useRef(onFinish)
  useEffect(() => {
    told.current = onFinish
  })

  useEffect(() => {
    if (!isReady || !loadedPlayer) return
    const item = loadedPlayer.loadAnimation({
      container: box.current as unknown as Element,
      renderer: 'svg',
      loop: false,
      autoplay: false,
      // The animation player modifies its document, so pass a copy.
      animationData: structuredClone(document),
      rendererSettings: { preserveAspectRatio: ASPECT_RATIO_SETTINGS[resizeMode] },
    })
    const made = new LottiePlayback(item, document, loop, (finished) => told.current?.(finished))
    film.current = made
    if (autoPlay) made.play()
    return () => {
      film.current = null
      made.close()
    }
  }, [isReady, document, loop, autoPlay, resizeMode])

  useEffect(() => {
    const stand = (share: number) => film.current?.showFrameAt(share)
    if (progress === undefined) return
    if (typeof progress === 'number') return stand(progress)
    const listener = progress.addListener(({ value }) => stand(value))
    stand((progress as unknown as { __getValue: () => number }).__getValue())
    return () => progress.removeListener(listener)
  }, [progress, isReady, document, loop, autoPlay, resizeMode])

  const play = () => {
    isToldToPlay.current = !film.current
    film.current?.play()
  }
  const pause = () => {
    isToldToPlay.current = false
    film.current?.pause()
  }
  useImperativeHandle(ref, () => ({ play, pause }))
  const startLate = useEffectEvent(() => isToldToPlay.current && play())
  useEffect(() => {
    if (isReady) startLate()
  }, [isReady])
  return <View ref={box} style={[{ width: '100%', height: '100%' }, style]} />
}
