import { dice, hiss, ring, room, silence, toMp3, type Track } from './synth'

/** A clay chip: three short, dull overtones and the touch itself. */
function chip(track: Track, start: number, loud: number, seed: number) {
  const random = dice(seed)
  const size = 0.94 + random() * 0.12
  ring(track, { start, pitch: 1850 * size, decay: 0.016, loud: loud * 0.7 })
  ring(track, { start, pitch: 3120 * size, decay: 0.011, loud: loud * 0.55 })
  ring(track, { start, pitch: 4870 * size, decay: 0.006, loud: loud * 0.3 })
  hiss(track, { start, length: 0.009, from: 5200, to: 2600, loud: loud * 0.7, seed })
}

/** A knuckle on the padded rail. */
function knock(track: Track, start: number, loud: number, seed: number) {
  ring(track, { start, pitch: 236, decay: 0.026, loud, attack: 0.002 })
  ring(track, { start, pitch: 452, decay: 0.018, loud: loud * 0.6, attack: 0.002 })
  hiss(track, { start, length: 0.02, from: 1500, to: 600, loud: loud * 0.6, seed })
}

/** A card that slides over the felt. */
function slide(track: Track, start: number, length: number, seed: number) {
  hiss(track, { start, length, from: 1000, to: 3200, loud: 0.5, seed })
}

/** A small bell with the overtones of a struck bar. */
function bell(track: Track, start: number, pitch: number, loud: number, decay: number) {
  ring(track, { start, pitch, decay, loud, attack: 0.004 })
  ring(track, { start, pitch: pitch * 2.003, decay: decay * 0.55, loud: loud * 0.28, attack: 0.003 })
  ring(track, { start, pitch: pitch * 3.01, decay: decay * 0.28, loud: loud * 0.14, attack: 0.002 })
  ring(track, { start, pitch: pitch * 5.4, decay: decay * 0.07, loud: loud * 0.08 })
}

function compose(seconds: number, play: (track: Track) => void, echo = 0) {
  const track = silence(seconds)
  play(track)
  if (echo > 0) room(track, echo)
  return track
}

const chipsIntoThePot = () =>
  compose(
    0.48,
    (track) => {
      const random = dice(5)
      hiss(track, { start: 0, length: 0.26, from: 900, to: 2400, loud: 0.12, seed: 6 })
      for (let nth = 0; nth < 8; nth++) chip(track, 0.03 + nth * 0.038 + random() * 0.016, 0.9 - nth * 0.07, 20 + nth)
    },
    0.16,
  )

const chipsForABet = () =>
  compose(
    0.32,
    (track) => {
      chip(track, 0.004, 0.6, 41)
      chip(track, 0.062, 1, 42)
      chip(track, 0.118, 0.5, 43)
    },
    0.14,
  )

const twoKnocks = () =>
  compose(
    0.3,
    (track) => {
      knock(track, 0.002, 0.8, 51)
      knock(track, 0.112, 1, 52)
    },
    0.12,
  )

const cardToAPlayer = () =>
  compose(0.22, (track) => {
    slide(track, 0, 0.15, 61)
    hiss(track, { start: 0.125, length: 0.03, from: 2600, to: 900, loud: 0.35, seed: 62 })
  })

const cardOntoTheBoard = () =>
  compose(
    0.28,
    (track) => {
      slide(track, 0, 0.11, 71)
      hiss(track, { start: 0.1, length: 0.022, from: 3000, to: 1100, loud: 0.9, seed: 72 })
      ring(track, { start: 0.1, pitch: 240, decay: 0.016, loud: 0.22, attack: 0.002 })
    },
    0.1,
  )

const yourTurn = () =>
  compose(
    0.95,
    (track) => {
      bell(track, 0, 659.26, 0.8, 0.2)
      bell(track, 0.13, 987.77, 1, 0.24)
    },
    0.2,
  )

const lastSeconds = () =>
  compose(
    0.3,
    (track) => {
      bell(track, 0, 1046.5, 1, 0.035)
      bell(track, 0.105, 880, 0.7, 0.045)
    },
    0.1,
  )

const youWin = () =>
  compose(
    1.8,
    (track) => {
      const notes = [523.25, 659.26, 783.99, 1046.5]
      notes.forEach((pitch, nth) => bell(track, nth * 0.105, pitch, 0.7 + nth * 0.08, 0.3 + nth * 0.05))
      bell(track, 0.315, 261.63, 0.4, 0.42)
    },
    0.25,
  )

/** Every sound by its file name, with its loudest point: what is heard often stays quiet. */
const SOUNDS: Record<string, { make: () => Track; peak: number }> = {
  pot_chip: { make: chipsIntoThePot, peak: 0.5 },
  check_button: { make: twoKnocks, peak: 0.6 },
  board_card_deal: { make: cardOntoTheBoard, peak: 0.4 },
  player_bet_action: { make: chipsForABet, peak: 0.5 },
  player_card_deal: { make: cardToAPlayer, peak: 0.32 },
  player_turn: { make: yourTurn, peak: 0.5 },
  last_moment: { make: lastSeconds, peak: 0.38 },
  winning_action: { make: youWin, peak: 0.55 },
}

export const makeSounds = () =>
  Promise.all(
    Object.entries(SOUNDS).map(async ([name, { make, peak }]) => ({ name, bytes: await toMp3(make(), peak) })),
  )
