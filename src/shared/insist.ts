import { log } from './log'

const FIRST_PAUSE_MS = 500
const LONGEST_PAUSE_MS = 5000

/** Asks again until it comes: a part of the app that a lost connection has swallowed is still needed. */
export async function insist<Part>(load: () => Promise<Part>): Promise<Part> {
  for (let pause = FIRST_PAUSE_MS; ; pause = Math.min(pause * 2, LONGEST_PAUSE_MS)) {
    try {
      return await load()
    } catch (error) {
      log('PARTS', 'A part of the app did not come:', error)
      await new Promise((later) => setTimeout(later, pause))
    }
  }
}
