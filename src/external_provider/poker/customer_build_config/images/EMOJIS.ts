import emoji1 from '../assets/images/game/emoji/selfEmoji/emoji_1.png'
import emoji10 from '../assets/images/game/emoji/selfEmoji/emoji_10.png'
import emoji2 from '../assets/images/game/emoji/selfEmoji/emoji_2.png'
import emoji3 from '../assets/images/game/emoji/selfEmoji/emoji_3.png'
import emoji4 from '../assets/images/game/emoji/selfEmoji/emoji_4.png'
import emoji5 from '../assets/images/game/emoji/selfEmoji/emoji_5.png'
import emoji6 from '../assets/images/game/emoji/selfEmoji/emoji_6.png'
import emoji7 from '../assets/images/game/emoji/selfEmoji/emoji_7.png'
import emoji8 from '../assets/images/game/emoji/selfEmoji/emoji_8.png'
import emoji9 from '../assets/images/game/emoji/selfEmoji/emoji_9.png'

/** Images of the emoji. The server and the animations use the same keys, from 0. The image files count from 1. */
export const EMOJIS = {
  0: emoji1,
  1: emoji2,
  2: emoji3,
  3: emoji4,
  4: emoji5,
  5: emoji6,
  6: emoji7,
  7: emoji8,
  8: emoji9,
  9: emoji10,
}
