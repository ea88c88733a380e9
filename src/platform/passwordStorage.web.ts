/**
 * Stores nothing, because any script on the page could read the password. The browser's password manager can store it
 * instead.
 */
export const passwordStorage = {
  get: async (): Promise<string | null> => null,
  set: async (_password: string) => {},
  remove: async () => {},
}
