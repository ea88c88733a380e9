import * as emojiAnimations from '../emojiAnimations'
import { type RenderFrames, withAnimationPlayer } from '../animationPlayer'
import type { createAnimation } from '../lottie'
import * as thrownAnimations from '../thrownAnimations'
import { camel } from './camel'
import { camera } from './camera'
import { emojiTemplates, type Pictures, type Shapes, throwableTemplates } from './templates.mjs'
import { inLove } from './inLove'
import { laughing } from './laughing'
import { penguin } from './penguin'
import { pumpkin } from './pumpkin'
import { createImageSequence } from './imageSequence'
import { createPickerImage } from './pickerImage'
import { sweating } from './sweating'
import { turkey } from './turkey'
import { waving } from './waving'
import { wellPlayed } from './wellPlayed'
import { type Figure, createDocumentFromTemplate } from './templateDocument'

/** Either a figure for a template of shapes or an animation that is stored as a sequence of images. */
type Reaction = Figure | (() => ReturnType<typeof createAnimation>)
/** `frame` is the frame that the picker shows. */
type ReactionEntry = [reaction: Reaction, frame: number]

/** All reactions, in the order of the numbers that the picker and the server use. */
const reactions: Record<'emoji' | 'throwable', ReactionEntry[]> = {
  emoji: [
    [laughing, 36],
    [wellPlayed, 31],
    [inLove, 50],
    [sweating, 57],
    [waving, 23],
    [emojiAnimations.createAngryAnimation, 48],
    [emojiAnimations.createAstonishedAnimation, 50],
    [emojiAnimations.createAsleepAnimation, 50],
    [emojiAnimations.createPokerFaceAnimation, 20],
    [emojiAnimations.createKingAnimation, 55],
  ],
  throwable: [
    [camera, 0],
    [pumpkin, 50],
    [camel, 64],
    [penguin, 12],
    [turkey, 0],
    [thrownAnimations.createMugAnimation, 0],
    [thrownAnimations.createRoseAnimation, 0],
    [thrownAnimations.createBalloonAnimation, 0],
    [thrownAnimations.createCloverAnimation, 0],
  ],
}

const TEMPLATES = { emoji: emojiTemplates, throwable: throwableTemplates }
const PICKER_FOLDERS = { emoji: 'selfEmoji', throwable: 'throwableEmoji' }

function createDocument(reaction: Reaction, template: Shapes | Pictures | undefined, renderFrames: RenderFrames) {
  if (template?.form === 'shapes' && typeof reaction !== 'function')
    return createDocumentFromTemplate(template, reaction)
  if (template && template.form !== 'shapes' && typeof reaction === 'function')
    return createImageSequence(reaction(), template, renderFrames)
  throw new Error('A figure needs a template of shapes, an animation one of images')
}

async function createReactionFiles(
  set: 'emoji' | 'throwable',
  index: number,
  [reaction, frame]: ReactionEntry,
  renderFrames: RenderFrames,
) {
  const document = await createDocument(reaction, TEMPLATES[set][index], renderFrames)
  const pictures = (await renderFrames(document, [frame])).map(async (picture) => ({
    file: `assets/images/game/emoji/${PICKER_FOLDERS[set]}/emoji_${index + 1}.png`,
    bytes: await createPickerImage(picture),
  }))
  const animation = { file: `animations/${set}/${set}_${index}.json`, bytes: Buffer.from(JSON.stringify(document)) }
  return [animation, ...(await Promise.all(pictures))]
}

/** Creates the animations of emoji and thrown objects, and the images that the picker shows for them. */
export const createReactions = () =>
  withAnimationPlayer(async (renderFrames) => {
    const drawn = (['emoji', 'throwable'] as const).flatMap((set) =>
      reactions[set].map((entry, key) => createReactionFiles(set, key, entry, renderFrames)),
    )
    return (await Promise.all(drawn)).flat()
  })
