/** The operator's configuration, which the launcher loads at start-up if players belong to agents. */
export type ClientConfig = {
  /** Base URL of the launcher's requests. It ends in "/", and the name of the action is appended. */
  services: { clientBaseUrl: string }
  maintenanceDetails?: { isUnderMaintenance?: boolean }
  appDetails?: AppDetails
}

export type AppDetails = {
  apk?: { version?: string; releaseNotes?: string | string[]; forceUpgrade?: boolean }
  appDownloadURL?: string
}
