import { useEffect, useState } from 'react'
import { Image, type ImageSourcePropType, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { AUTHENTICATION_IMPORTER } from '#config/LauncherImages'
import { Lottie } from '#platform/lottie'
import type { LottieDocument } from '#platform/lottie.types'
import { loadSound } from '#platform/sound'
import { EMOJIS } from '#poker/customer_build_config/images/EMOJIS'
import { GAME_MENU } from '#poker/customer_build_config/images/GAME_MENU'
import { LOBBY_CATEGORIES } from '#poker/customer_build_config/images/LOBBY_CATEGORIES'
import { LOBBY_FILTER_LIST } from '#poker/customer_build_config/images/LOBBY_FILTER_LIST'
import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { LOBBY_TABLE_LIST } from '#poker/customer_build_config/images/LOBBY_TABLE_LIST'
import { THROWABLE_EMOJIS } from '#poker/customer_build_config/images/THROWABLE_EMOJIS'
import { TOURNAMENT_DETAILS_ICONS } from '#poker/customer_build_config/images/TOURNAMENT_DETAILS_ICONS'
import { cards } from './cards'
import { GesturesAtTable } from './GesturesAtTable'

const FAMILIES: Record<string, object> = {
  Cards: cards,
  'Sign-in': AUTHENTICATION_IMPORTER,
  Categories: LOBBY_CATEGORIES,
  'Lobby rows': LOBBY_TABLE_LIST,
  'Lobby list': LOBBY_LIST_DESKTOP,
  Filters: LOBBY_FILTER_LIST,
  'Tournament details': TOURNAMENT_DETAILS_ICONS,
  'Table menu': GAME_MENU,
  Emoji: EMOJIS,
  'Thrown objects': THROWABLE_EMOJIS,
}

const SOUNDS = [
  'pot_chip',
  'check_button',
  'board_card_deal',
  'player_bet_action',
  'player_card_deal',
  'player_turn',
  'last_moment',
  'winning_action',
]

/** The pictures of a table, however its groups are nested; empty records are keys without a picture. */
function picturesOf(table: object): [string, ImageSourcePropType][] {
  return Object.entries(table).flatMap(([key, value]: [string, unknown]) => {
    if (typeof value === 'number' || typeof value === 'string') return [[key, value as ImageSourcePropType]]
    if (typeof value !== 'object' || value === null) return []
    return 'uri' in value ? [[key, value as ImageSourcePropType]] : picturesOf(value)
  })
}

function play(name: string) {
  const sound = loadSound(name)
  sound.play(() => sound.release())
}

/** All pictures and sounds side by side, to see whether one hand has drawn them. */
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
          {SOUNDS.map((name) => (
            <Pressable key={name} accessibilityRole="button" style={styles.sound} onPress={() => play(name)}>
              <Text style={styles.label}>{name}</Text>
            </Pressable>
          ))}
        </View>
        <Text style={styles.title}>At the table</Text>
        <GesturesAtTable />
        {Object.entries(FAMILIES).map(([title, table]) => (
          <View key={title}>
            <Text style={styles.title}>{title}</Text>
            <View style={styles.family}>
              {picturesOf(table).map(([key, picture], index) => (
                <Image key={`${key}${index}`} source={picture} style={styles.picture} resizeMode="contain" />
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
