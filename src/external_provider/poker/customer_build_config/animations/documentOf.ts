import type { LottieDocument } from '#platform/lottie.types'
import { insist } from '#shared/insist'

/** Animation documents by number; each is loaded when it is first played. */
export type Documents = Record<number, () => Promise<{ default: LottieDocument }>>

/** The document of a number that the server sent, also as text. A number without a document plays the first one. */
export async function documentOf(documents: Documents, key: number | string | null | undefined) {
  const number = key ?? 0
  const load = documents[Object.hasOwn(documents, number) ? Number(number) : 0]
  return load && (await insist(load)).default
}
