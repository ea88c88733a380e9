import { logWarning } from './log'

const FIRST_PAUSE_MS = 500
const MAX_PAUSE_MS = 5000

/** Loads a part of the app, and tries again after each error until the part has loaded. */
export async function retryUntilLoaded<Part>(load: () => Promise<Part>): Promise<Part> {
  for (let pause = FIRST_PAUSE_MS; ; pause = Math.min(pause * 2, MAX_PAUSE_MS)) {
    try {
      return await load()
    } catch (error) {
      logWarning('PARTS', 'Failed to load a part of the app:', error)
      await new Promise((resolve) => setTimeout(resolve, pause))
    }
  }
}
