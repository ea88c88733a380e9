import { memo, useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { Throw } from '#poker/services/table/TableEvents'
import { useEvent } from '#shared/useEvent'
import { THROWABLE_ANIMATION } from '#poker/customer_build_config/animations/THROWABLE_ANIMATION'
import type { LottieDocument } from '#platform/lottie.types'
import { CustomLottie } from '#shared/views/CustomLottie'
import { overTime, useTimeline } from '#shared/views/useTimeline'
import { tableLayout } from '../layout/layouts'
import type { TableViewProps } from '../TableViewProps'
import { useDocument } from '../useDocument'

const FLIGHT = 200

const idOf = ({ from, to, emojiId }: Throw) => `${from}:${to}:${emojiId}`

/** Objects that players throw at each other. */
export function ThrowableEmoji({ table }: Pick<TableViewProps, 'table'>) {
  const [throws, show] = useState<Throw[]>([])
  useEvent(table, PokerEventNames.SHOW_THROWABLE_EMOJI, (thrown) =>
    // The own throw comes twice: as the answer and with the news for everybody.
    show((flying) => (flying.some((one) => idOf(one) === idOf(thrown)) ? flying : [...flying, thrown])),
  )
  const ended = useCallback((id: string) => show((flying) => flying.filter((one) => idOf(one) !== id)), [])
  if (!throws.length) return null
  return (
    <View style={styles.layer}>
      {throws.map((thrown) => (
        <ThrownObject key={idOf(thrown)} {...thrown} id={idOf(thrown)} onEnd={ended} />
      ))}
    </View>
  )
}

type ThrownObjectProps = Throw & { id: string; onEnd: (id: string) => void }

/** The phone's player gets its whole document anew with each drawing: what comes and goes beside it must not cause one. */
const ThrownObject = memo(function ThrownObject(thrown: ThrownObjectProps) {
  const document = useDocument(THROWABLE_ANIMATION, thrown.emojiId)
  return document && <Flight {...thrown} document={document} />
})

function Flight({ start, end, document, id, onEnd }: ThrownObjectProps & { document: LottieDocument }) {
  const [hasHit, hit] = useState(false)
  const time = useTimeline({ length: FLIGHT, onEnd: () => hit(true) })
  const over = (from: number, to: number) =>
    overTime(time, [
      [0, from],
      [FLIGHT, to],
    ])
  const scale = overTime(time, [
    [0, 1],
    [FLIGHT / 2, 2],
    [FLIGHT, 1],
  ])
  const transform = [{ translateX: over(start.x, end.x) }, { translateY: over(start.y, end.y) }, { scale }]
  return (
    <AnimatedView style={[styles.object, { width: tableLayout().seat(2, 0).width * 1.155, transform }]}>
      <CustomLottie lottieFile={document} autoplay={false} start={hasHit} restsAt="start" id={id} handleLoop={onEnd} />
    </AnimatedView>
  )
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%', zIndex: 39, pointerEvents: 'none' },
  object: { position: 'absolute', left: 0, top: 0, aspectRatio: 1 },
})
