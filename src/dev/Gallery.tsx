import { useEffect, useState } from 'react'
import { Image, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { soundFiles } from '#poker/customer_build_config/soundFiles'
import { Lottie } from '#platform/lottie'
import type { LottieDocument } from '#platform/lottie.types'
import { loadSound } from '#platform/sound'
import { FeltsAndBackgrounds, EmojisAndThrowables } from './AnimationSamples'
import { imagesByFolder } from './imagesByFolder'

function playSound(name: string) {
  const sound = loadSound(name)
  sound.play(() => sound.release())
}

/** Development page with all images and sounds and most animations, to check that their style is consistent. */
export function Gallery() {
  const [background, setBackground] = useState<LottieDocument>()
  useEffect(() => {
    void import('#poker/customer_build_config/animations/gamebg_p_0.json').then((document) =>
      setBackground(document.default as unknown as LottieDocument),
    )
  }, [])
  return (
    <View style={styles.page}>
      <View style={StyleSheet.absoluteFill}>{background && <Lottie document={background} resizeMode="cover" />}</View>
      <ScrollView contentContainerStyle={styles.content}>
        <Text style={styles.title}>Sounds</Text>
        <View style={styles.group}>
          {[...soundFiles.keys()].map((name) => (
            <Pressable key={name} accessibilityRole="button" style={styles.sound} onPress={() => playSound(name)}>
              <Text style={styles.label}>{name}</Text>
            </Pressable>
          ))}
        </View>
        <Text style={styles.title}>At the table</Text>
        <EmojisAndThrowables />
        <Text style={styles.title}>Felts and backgrounds</Text>
        <FeltsAndBackgrounds />
        {[...imagesByFolder].map(([title, group]) => (
          <View key={title}>
            <Text style={styles.title}>{title}</Text>
            <View style={styles.group}>
              {group.map((image, index) => (
                <Image key={index} source={image} style={styles.image} resizeMode="contain" />
              ))}
            </View>
          </View>
        ))}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { padding: 13, gap: 16 },
  title: { color: '#FFFFFF', fontFamily: 'Roboto-Medium', fontSize: 16, marginBottom: 8 },
  group: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  image: { width: 48, height: 48 },
  sound: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 7,
    backgroundColor: '#671992',
  },
  label: { color: '#FFFFFF', fontFamily: 'Roboto-Regular', fontSize: 13 },
})
