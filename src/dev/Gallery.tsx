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
  const [room, setRoom] = useState<LottieDocument>()
  useEffect(() => {
    void import('#poker/customer_build_config/animations/gamebg_p_0.json').then((document) =>
      setRoom(document.default as unknown as LottieDocument),
    )
  }, [])
  return (
    <View style={styles.page}>
      <View style={StyleSheet.absoluteFill}>{room && <Lottie document={room} resizeMode="cover" />}</View>
      <ScrollView contentContainerStyle={styles.content}>
        <Text style={styles.title}>Sounds</Text>
        <View style={styles.family}>
          {[...soundFiles.keys()].map((name) => (
            <Pressable key={name} accessibilityRole="button" style={styles.sound} onPress={() => playSound(name)}>
              <Text style={styles.label}>{name}</Text>
            </Pressable>
          ))}
        </View>
        <Text style={styles.title}>At the table</Text>
        <EmojisAndThrowables />
        <Text style={styles.title}>Felts and rooms</Text>
        <FeltsAndBackgrounds />
        {[...imagesByFolder].map(([title, family]) => (
          <View key={title}>
            <Text style={styles.title}>{title}</Text>
            <View style={styles.family}>
              {family.map((picture, index) => (
                <Image key={index} source={picture} style={styles.picture} resizeMode="contain" />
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
  family: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  picture: { width: 48, height: 48 },
  sound: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 7,
    backgroundColor: '#671992',
  },
  label: { color: '#FFFFFF', fontFamily: 'Roboto-Regular', fontSize: 13 },
})
