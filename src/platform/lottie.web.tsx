import type { LottiePlayer } from 'lottie-web'
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { View } from 'react-native'
import { insist } from '#shared/insist'
import { Film } from './Film'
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
  onFinish,
  ref,
}: LottieProps) {
  const box = useRef<View>(null)
  const film = useRef<Film | null>(null)
  const isToldToPlay = useRef(false)
  const [isReady, setReady] = useState(lottie !== undefined)
  useEffect(() => {
    if (isReady) return
    let isWanted = true
    void fetchPlayer().then(() => isWanted && setReady(true))
    return () => void (isWanted = false)
  }, [isReady])

  const told = useRef(onFinish)
  useEffect(() => {
    told.current = onFinish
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
    const made = new Film(item, document, loop, (finished) => told.current?.(finished))
    film.current = made
    if (autoPlay) made.play()
    return () => {
      film.current = null
      made.close()
    }
  }, [isReady, document, loop, autoPlay, resizeMode])

  useEffect(() => {
    const stand = (share: number) => film.current?.standAt(share)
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
