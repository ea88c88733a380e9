import { createRandomGenerator, addNoise, addTone, addRoomEcho, createTrack, encodeMp3, type Track } from './synth'

/** Adds the sound of a clay chip: three short, dull overtones and the noise of the impact. */
function addChipSound(track: Track, start: number, volume: number, seed: number) {
  const random = createRandomGenerator(seed)
  const size = 0.94 + random() * 0.12
  addTone(track, { start, pitch: 1850 * size, decay: 0.016, volume: volume * 0.7 })
  addTone(track, { start, pitch: 3120 * size, decay: 0.011, volume: volume * 0.55 })
  addTone(track, { start, pitch: 4870 * size, decay: 0.006, volume: volume * 0.3 })
  addNoise(track, { start, length: 0.009, from: 5200, to: 2600, volume: volume * 0.7, seed })
}

/** Adds the sound of a knock on the padded rail. */
function addKnockSound(track: Track, start: number, volume: number, seed: number) {
  addTone(track, { start, pitch: 236, decay: 0.026, volume, attack: 0.002 })
  addTone(track, { start, pitch: 452, decay: 0.018, volume: volume * 0.6, attack: 0.002 })
  addNoise(track, { start, length: 0.02, from: 1500, to: 600, volume: volume * 0.6, seed })
}

/** Adds the sound of a card that slides over the felt. */
function addCardSlideSound(track: Track, start: number, length: number, seed: number) {
  addNoise(track, { start, length, from: 1000, to: 3200, volume: 0.5, seed })
}

/** Adds the sound of a small bell, with the overtones of a struck bar. */
function addBellSound(track: Track, start: number, pitch: number, volume: number, decay: number) {
  addTone(track, { start, pitch, decay, volume, attack: 0.004 })
  addTone(track, { start, pitch: pitch * 2.003, decay: decay * 0.55, volume: volume * 0.28, attack: 0.003 })
  addTone(track, { start, pitch: pitch * 3.01, decay: decay * 0.28, volume: volume * 0.14, attack: 0.002 })
  addTone(track, { start, pitch: pitch * 5.4, decay: decay * 0.07, volume: volume * 0.08 })
}

function createTrackWithEcho(seconds: number, addSounds: (track: Track) => void, echoAmount = 0) {
  const track = createTrack(seconds)
  addSounds(track)
  if (echoAmount > 0) addRoomEcho(track, echoAmount)
  return track
}

const createPotSound = () =>
  createTrackWithEcho(
    0.48,
    (track) => {
      const random = createRandomGenerator(5)
      addNoise(track, { start: 0, length: 0.26, from: 900, to: 2400, volume: 0.12, seed: 6 })
      for (let nth = 0; nth < 8; nth++)
        addChipSound(track, 0.03 + nth * 0.038 + random() * 0.016, 0.9 - nth * 0.07, 20 + nth)
    },
    0.16,
  )

const createBetSound = () =>
  createTrackWithEcho(
    0.32,
    (track) => {
      addChipSound(track, 0.004, 0.6, 41)
      addChipSound(track, 0.062, 1, 42)
      addChipSound(track, 0.118, 0.5, 43)
    },
    0.14,
  )

const createCheckSound = () =>
  createTrackWithEcho(
    0.3,
    (track) => {
      addKnockSound(track, 0.002, 0.8, 51)
      addKnockSound(track, 0.112, 1, 52)
    },
    0.12,
  )

const createCardDealSound = () =>
  createTrackWithEcho(0.22, (track) => {
    addCardSlideSound(track, 0, 0.15, 61)
    addNoise(track, { start: 0.125, length: 0.03, from: 2600, to: 900, volume: 0.35, seed: 62 })
  })

const createBoardCardSound = () =>
  createTrackWithEcho(
    0.28,
    (track) => {
      addCardSlideSound(track, 0, 0.11, 71)
      addNoise(track, { start: 0.1, length: 0.022, from: 3000, to: 1100, volume: 0.9, seed: 72 })
      addTone(track, { start: 0.1, pitch: 240, decay: 0.016, volume: 0.22, attack: 0.002 })
    },
    0.1,
  )

const createTurnSound = () =>
  createTrackWithEcho(
    0.95,
    (track) => {
      addBellSound(track, 0, 659.26, 0.8, 0.2)
      addBellSound(track, 0.13, 987.77, 1, 0.24)
    },
    0.2,
  )

const createLastSecondsSound = () =>
  createTrackWithEcho(
    0.3,
    (track) => {
      addBellSound(track, 0, 1046.5, 1, 0.035)
      addBellSound(track, 0.105, 880, 0.7, 0.045)
    },
    0.1,
  )

const createWinSound = () =>
  createTrackWithEcho(
    1.8,
    (track) => {
      const notes = [523.25, 659.26, 783.99, 1046.5]
      notes.forEach((pitch, nth) => addBellSound(track, nth * 0.105, pitch, 0.7 + nth * 0.08, 0.3 + nth * 0.05))
      addBellSound(track, 0.315, 261.63, 0.4, 0.42)
    },
    0.25,
  )

/** All sounds by file name, with their peak level from 0 to 1. */
const SOUNDS: Record<string, { make: () => Track; peak: number }> = {
  pot_chip: { make: createPotSound, peak: 0.5 },
  check_button: { make: createCheckSound, peak: 0.6 },
  board_card_deal: { make: createBoardCardSound, peak: 0.4 },
  player_bet_action: { make: createBetSound, peak: 0.5 },
  player_card_deal: { make: createCardDealSound, peak: 0.32 },
  player_turn: { make: createTurnSound, peak: 0.5 },
  last_moment: { make: createLastSecondsSound, peak: 0.38 },
  winning_action: { make: createWinSound, peak: 0.55 },
}

export const createSounds = () =>
  Promise.all(
    Object.entries(SOUNDS).map(async ([name, { make, peak }]) => ({ name, bytes: await encodeMp3(make(), peak) })),
  )
