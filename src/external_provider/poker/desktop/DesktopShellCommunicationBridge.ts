/** Talks to the shell around desktop builds; on a phone nobody is there. */
export class DesktopShellCommunicationBridge {
  static async getGameWindow(): Promise<Record<string, string>> {
    return {}
  }

  static getWindowById(_id: string, _windowClass?: unknown): { emit(name: string): void } | undefined {
    return undefined
  }

  static enableCommunicationListener(): void {}
}
