import * as emojiFilms from '../emojiFilms'
import { type FramesOf, onStage } from '../frames'
import type { film } from '../lottie'
import * as thrownFilms from '../thrownFilms'
import { camel } from './camel'
import { camera } from './camera'
import { emoji, type Pictures, type Shapes, throwable } from './given.mjs'
import { inLove } from './inLove'
import { laughing } from './laughing'
import { penguin } from './penguin'
import { pumpkin } from './pumpkin'
import { sequence } from './sequence'
import { still } from './still'
import { sweating } from './sweating'
import { turkey } from './turkey'
import { waving } from './waving'
import { wellPlayed } from './wellPlayed'
import { type Figure, writeDocument } from './writeDocument'

/** A figure drawn into its table, or the film of a row of pictures. */
type Gesture = Figure | (() => ReturnType<typeof film>)
/** The frame that tells most is the picture to choose it by. */
type Told = [gesture: Gesture, frame: number]

/** By the number that the picker and the server use. */
const gestures: Record<'emoji' | 'throwable', Told[]> = {
  emoji: [
    [laughing, 36],
    [wellPlayed, 31],
    [inLove, 50],
    [sweating, 57],
    [waving, 23],
    [emojiFilms.isAngry, 48],
    [emojiFilms.isAstonished, 50],
    [emojiFilms.fallsAsleep, 50],
    [emojiFilms.showsNothing, 20],
    [emojiFilms.isKing, 55],
  ],
  throwable: [
    [camera, 0],
    [pumpkin, 50],
    [camel, 64],
    [penguin, 12],
    [turkey, 0],
    [thrownFilms.mugToasts, 0],
    [thrownFilms.roseBlooms, 0],
    [thrownFilms.balloonBursts, 0],
    [thrownFilms.cloverBringsLuck, 0],
  ],
}

const TABLES = { emoji, throwable }
const PICTURES = { emoji: 'selfEmoji', throwable: 'throwableEmoji' }

function documentOf(gesture: Gesture, table: Shapes | Pictures | undefined, framesOf: FramesOf) {
  if (table?.form === 'shapes' && typeof gesture !== 'function') return writeDocument(table, gesture)
  if (table && table.form !== 'shapes' && typeof gesture === 'function') return sequence(gesture(), table, framesOf)
  throw new Error('A figure has a table of shapes, a film one of pictures')
}

async function draw(set: 'emoji' | 'throwable', key: number, [gesture, frame]: Told, framesOf: FramesOf) {
  const document = await documentOf(gesture, TABLES[set][key], framesOf)
  const pictures = (await framesOf(document, [frame])).map(async (picture) => ({
    file: `assets/images/game/emoji/${PICTURES[set]}/emoji_${key + 1}.png`,
    bytes: await still(picture),
  }))
  const animation = { file: `animations/${set}/${set}_${key}.json`, bytes: Buffer.from(JSON.stringify(document)) }
  return [animation, ...(await Promise.all(pictures))]
}

/** What players send and throw: its documents, and the pictures to choose it by. */
export const drawGestures = () =>
  onStage(async (framesOf) => {
    const drawn = (['emoji', 'throwable'] as const).flatMap((set) =>
      gestures[set].map((told, key) => draw(set, key, told, framesOf)),
    )
    return (await Promise.all(drawn)).flat()
  })
