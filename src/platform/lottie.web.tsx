import type { AnimationItem, LottiePlayer } from 'lottie-web'
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { View } from 'react-native'
import { insist } from '#shared/insist'
import type { LottieProps } from './lottie.types'

const FIT = { cover: 'xMidYMid slice', contain: 'xMidYMid meet', center: 'xMidYMid meet' }

let lottie: LottiePlayer | undefined

/** The first animation fetches the player; a sign-in needs none. */
export async function fetchPlayer() {
  lottie = (await insist(() => import('lottie-web/build/player/lottie_light'))).default
}

/** The picture in the document fills the box as the phone's player does it. */
export function Lottie({
  document,
  loop = false,
  autoPlay = false,
  progress,
  resizeMode = 'contain',
  style,
  onLoop,
  onFinish,
  ref,
}: LottieProps) {
  const box = useRef<View>(null)
  const player = useRef<AnimationItem | null>(null)
  const isToldToPlay = useRef(false)
  const [isReady, setReady] = useState(lottie !== undefined)
  useEffect(() => {
    if (isReady) return
    let isWanted = true
    void fetchPlayer().then(() => isWanted && setReady(true))
    return () => void (isWanted = false)
  }, [isReady])

  const told = useRef({ onLoop, onFinish })
  useEffect(() => {
    told.current = { onLoop, onFinish }
  })

  useEffect(() => {
    if (!isReady || !lottie) return
    const item = lottie.loadAnimation({
      container: box.current as unknown as Element,
      renderer: 'svg',
      loop,
      autoplay: autoPlay,
      // The player writes into the document that it is given.
      animationData: structuredClone(document),
      rendererSettings: { preserveAspectRatio: FIT[resizeMode] },
    })
    let running = autoPlay
    item.addEventListener('loopComplete', () => told.current.onLoop?.())
    item.addEventListener('complete', () => {
      running = false
      told.current.onFinish?.(true)
    })
    const play = item.play.bind(item)
    item.play = () => {
      running = true
      play()
    }
    player.current = item
    return () => {
      player.current = null
      item.destroy()
      if (running) told.current.onFinish?.(false)
    }
  }, [isReady, document, loop, autoPlay, resizeMode])

  useEffect(() => {
    let shown = -1
    const stand = (share: number) => {
      const item = player.current
      const frame = Math.round(share * Math.max(0, (item?.totalFrames ?? 0) - 1))
      // A turn's ring has far fewer frames than the display: between two of them there is nothing to draw.
      if (item && frame !== shown) item.goToAndStop(frame, true)
      if (item) shown = frame
    }
    if (progress === undefined) return
    if (typeof progress === 'number') return stand(progress)
    const listener = progress.addListener(({ value }) => stand(value))
    stand((progress as unknown as { __getValue: () => number }).__getValue())
    return () => progress.removeListener(listener)
  }, [progress, isReady, document, loop, autoPlay, resizeMode])

  const play = () => {
    const item = player.current
    isToldToPlay.current = !item
    if (!item) return
    if (item.currentFrame >= item.totalFrames - 1) item.goToAndPlay(0, true)
    item.play()
  }
  const pause = () => {
    isToldToPlay.current = false
    player.current?.pause()
  }
  useImperativeHandle(ref, () => ({ play, pause }))
  const startLate = useEffectEvent(() => isToldToPlay.current && play())
  useEffect(() => {
    if (isReady) startLate()
  }, [isReady])
  return <View ref={box} style={[{ width: '100%', height: '100%' }, style]} />
}
