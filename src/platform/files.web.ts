/** A page has no folders. Its new version is on the server, and the page takes it by beginning anew. */
export const files = {
  append: (_path: string, _text: string) => {},
  hasPackages: false,
  download: async (_url: string, _name: string, _onProgress: (share: number) => void): Promise<string | null> =>
    location.href,
  install: (_place: string) => new Promise<boolean>(() => location.reload()),
}
