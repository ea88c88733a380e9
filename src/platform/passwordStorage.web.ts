/** Stores nothing, because any script on the page could read it. The browser's password manager does this instead. */
export const passwordStorage = {
  get: async (): Promise<string | null> => null,
  set: async (_password: string) => {},
  remove: async () => {},
}
