/** A page has no place for a password that its scripts could not read: the browser's own manager keeps it. */
export const passwordStorage = {
  get: async (): Promise<string | null> => null,
  set: async (_password: string) => {},
  remove: async () => {},
}
