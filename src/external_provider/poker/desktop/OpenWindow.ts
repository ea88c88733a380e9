/** What a child window finds in its address. */
export type HandedOver = {
  decodedModel: Record<string, unknown> | null
  decodedProfile: Record<string, unknown> | null
  socketParam: Record<string, unknown> | null
  autoLoginToken: string | null
}

/** The windows of desktop builds. A phone has one window: nothing opens, nothing closes, nothing is handed over. */
export class OpenWindow {
  static toNewWindow(
    _path: string,
    _model: unknown,
    _profile: unknown,
    _clientParams: unknown,
    _autoLoginToken: unknown,
  ): void {}

  static openExternalWindow(_name: string, _address: string): void {}

  static async closeAllChild(): Promise<void> {}

  static foucsBrowser(_name: string): object | undefined {
    return undefined
  }

  static async focusWin(_name: string): Promise<string | undefined> {
    return undefined
  }

  static decodedData(_address: string): HandedOver {
    return { decodedModel: null, decodedProfile: null, socketParam: null, autoLoginToken: null }
  }
}
