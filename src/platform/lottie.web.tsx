import type { AnimationItem, LottiePlayer } from 'lottie-web'
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { View } from 'react-native'
import { insist } from '#shared/insist'
import type { LottieProps } from './lottie.types'

const FIT = { cover: 'xMidYMid slice', contain: 'xMidYMid meet', center: 'xMidYMid meet' }

/** Thirty frames a second are enough for any figure at the table. */
const SHORTEST_STEP = 33

type Player = { item: AnimationItem; play: () => void; pause: () => void }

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
  const player = useRef<Player | null>(null)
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
      loop: false,
      autoplay: false,
      // The player writes into the document that it is given.
      animationData: structuredClone(document),
      rendererSettings: { preserveAspectRatio: FIT[resizeMode] },
    })
    const frames = item.totalFrames
    const frameMs = 1000 / item.frameRate
    // The player's own clock would ask for every frame of the display, also where a document has a third of them.
    let timer: ReturnType<typeof setInterval> | undefined
    let began = 0
    const pause = () => {
      clearInterval(timer)
      timer = undefined
    }
    const step = () => {
      const frame = Math.floor((performance.now() - began) / frameMs)
      if (frame < frames) return item.goToAndStop(frame, true)
      if (loop) {
        began = performance.now()
        item.goToAndStop(0, true)
        told.current.onLoop?.()
      } else {
        pause()
        item.goToAndStop(frames - 1, true)
        told.current.onFinish?.(true)
      }
    }
    const play = () => {
      if (timer) return
      const from = item.currentFrame >= frames - 1 ? 0 : item.currentFrame
      began = performance.now() - from * frameMs
      timer = setInterval(step, Math.max(frameMs, SHORTEST_STEP))
    }
    if (autoPlay) play()
    player.current = { item, play, pause }
    return () => {
      player.current = null
      const isCut = timer !== undefined
      pause()
      item.destroy()
      if (isCut) told.current.onFinish?.(false)
    }
  }, [isReady, document, loop, autoPlay, resizeMode])

  useEffect(() => {
    let shown = -1
    const stand = (share: number) => {
      const item = player.current?.item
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
    isToldToPlay.current = !player.current
    player.current?.play()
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
