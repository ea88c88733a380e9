/** A web page writes no log file, and updates itself by reloading. */
export const files = {
  append: (_path: string, _text: string) => {},
  hasPackages: false,
  download: async (_url: string, _fileName: string, _onProgress: (share: number) => void): Promise<string | null> =>
    location.href,
  install: (_uri: string) => new Promise<boolean>(() => location.reload()),
}
