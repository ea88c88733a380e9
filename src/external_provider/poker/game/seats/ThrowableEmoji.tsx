import { memo, useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { ThrownEmoji } from '#poker/services/table/TableEvents'
import { useEvent } from '#shared/useEvent'
import { THROWABLE_ANIMATION } from '#poker/customer_build_config/animations/THROWABLE_ANIMATION'
import type { LottieDocument } from '#platform/lottie.types'
import { CustomLottie } from '#shared/views/CustomLottie'
import { interpolateOverTime, useTimeline } from '#shared/views/useTimeline'
import { getTableLayout } from '../layout/layouts'
import type { TableViewProps } from '../TableViewProps'
import { useAnimationDocument } from '../useAnimationDocument'

const FLIGHT_MS = 200

const getThrowId = ({ from, to, emojiId }: ThrownEmoji) => `${from}:${to}:${emojiId}`

/** The objects that players throw at each other. */
export function ThrowableEmoji({ table }: Pick<TableViewProps, 'table'>) {
  const [throws, show] = useState<ThrownEmoji[]>([])
  useEvent(table, PokerEventNames.SHOW_THROWABLE_EMOJI, (thrown) =>
    // Ignore a repeated throw: some servers send the player's own throw in the response and also to the whole table.
    show((flying) => (flying.some((emoji) => getThrowId(emoji) === getThrowId(thrown)) ? flying : [...flying, thrown])),
  )
  const removeThrow = useCallback(
    (id: string) => show((flying) => flying.filter((emoji) => getThrowId(emoji) !== id)),
    [],
  )
  if (!throws.length) return null
  return (
    <View style={styles.layer}>
      {throws.map((thrown) => (
        <ThrownObject key={getThrowId(thrown)} {...thrown} id={getThrowId(thrown)} onEnd={removeThrow} />
      ))}
    </View>
  )
}

type ThrownObjectProps = ThrownEmoji & { id: string; onEnd: (id: string) => void }

/** Memoised, because on a phone each render sends the whole animation document to the native view again. */
const ThrownObject = memo(function ThrownObject(thrown: ThrownObjectProps) {
  const document = useAnimationDocument(THROWABLE_ANIMATION, thrown.emojiId)
  return document && <Flight {...thrown} document={document} />
})

function Flight({ start, end, document, id, onEnd }: ThrownObjectProps & { document: LottieDocument }) {
  const [hasHit, setHasHit] = useState(false)
  const time = useTimeline({ length: FLIGHT_MS, onEnd: () => setHasHit(true) })
  const interpolate = (from: number, to: number) =>
    interpolateOverTime(time, [
      [0, from],
      [FLIGHT_MS, to],
    ])
  const scale = interpolateOverTime(time, [
    [0, 1],
    [FLIGHT_MS / 2, 2],
    [FLIGHT_MS, 1],
  ])
  const transform = [
    { translateX: interpolate(start.x, end.x) },
    { translateY: interpolate(start.y, end.y) },
    { scale },
  ]
  return (
    <AnimatedView style={[styles.object, { width: getTableLayout().seatBox(2, 0).width * 1.155, transform }]}>
      <CustomLottie lottieFile={document} autoplay={false} start={hasHit} restsAt="start" id={id} handleLoop={onEnd} />
    </AnimatedView>
  )
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%', zIndex: 39, pointerEvents: 'none' },
  object: { position: 'absolute', left: 0, top: 0, aspectRatio: 1 },
})
