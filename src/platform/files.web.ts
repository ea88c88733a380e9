/** A page has no folders and installs nothing. */
export const files = {
  append: (_path: string, _text: string) => {},
  download: async (_url: string, _name: string, _onProgress: (share: number) => void): Promise<string | null> => null,
  install: async (_place: string) => false,
}
