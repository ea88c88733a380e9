import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native'
import type { LottieDocument } from '#platform/lottie.types'
import type { AnimationLoaders } from '#poker/customer_build_config/animations/loadAnimationDocument'
import { EMOJIS_ANIMATION } from '#poker/customer_build_config/animations/EMOJIS_ANIMATION'
import { THROWABLE_ANIMATION } from '#poker/customer_build_config/animations/THROWABLE_ANIMATION'
import { GAMES_BACKGROUND } from '#poker/customer_build_config/images/GAMES_BACKGROUND'
import { feltLoaders } from '#poker/game/board/TableBg'
import { CustomLottie } from '#shared/views/CustomLottie'

/**
 * Typical sizes of the animations at a table, in points. An emoji is cropped to the seat that it covers, and a thrown
 * object is square.
 */
const SAMPLE_SIZES: { documents: AnimationLoaders; width: number; height: number }[] = [
  { documents: EMOJIS_ANIMATION, width: 71, height: 100 },
  { documents: THROWABLE_ANIMATION, width: 82, height: 82 },
]

/** Shows all emojis and thrown objects, each at its size on the table and enlarged. */
export const EmojisAndThrowables = () => (
  <View style={styles.all}>
    {SAMPLE_SIZES.flatMap(({ documents, ...box }, set) =>
      Object.entries(documents).map(([key, load]) => (
        <AnimationSample key={`${set}.${key}`} load={load} boxes={[box, styles.large]} />
      )),
    )}
  </View>
)

export const FeltsAndBackgrounds = () => (
  <View style={styles.all}>
    {[feltLoaders, GAMES_BACKGROUND].flatMap((documents, set) =>
      Object.entries(documents).map(([key, load]) => (
        <AnimationSample key={`${set}.${key}`} load={load} boxes={[styles.portrait]} />
      )),
    )}
  </View>
)

type AnimationSampleProps = { load: AnimationLoaders[number]; boxes: ViewStyle[] }

/** Loads an animation when it is scrolled into view. A tap replays it. */
function AnimationSample({ load, boxes }: AnimationSampleProps) {
  const container = useRef<View>(null)
  const [document, setDocument] = useState<LottieDocument>()
  const [playCount, setPlayCount] = useState(1)
  useEffect(() => {
    const observer = new IntersectionObserver(([entry]) => {
      if (!entry?.isIntersecting) return
      observer.disconnect()
      void load().then((loaded) => setDocument(loaded.default))
    })
    observer.observe(container.current as unknown as Element)
    return () => observer.disconnect()
  }, [load])
  return (
    <Pressable
      ref={container}
      accessibilityRole="button"
      style={styles.sample}
      onPress={() => setPlayCount(playCount + 1)}
    >
      {boxes.map((box, index) => (
        <View key={index} style={[styles.box, box]}>
          {document && <CustomLottie key={playCount} lottieFile={document} restsAt="start" />}
        </View>
      ))}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  all: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  sample: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  box: { overflow: 'hidden', borderRadius: 7, backgroundColor: '#3B2156' },
  portrait: { width: 144, height: 220 },
  large: { width: 220, height: 220 },
})
