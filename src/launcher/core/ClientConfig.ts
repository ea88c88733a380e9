/** The operator's configuration. The launcher only loads it if the players belong to the operator's agents. */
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
