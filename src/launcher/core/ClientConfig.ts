/** What the operator tells every client at its start. */
export type ClientConfig = {
  /** Ends in "/"; the name of each action follows directly. */
  services: { clientBaseUrl: string }
  maintenanceDetails?: { isUnderMaintenance?: boolean }
  appDetails?: AppDetails
}

export type AppDetails = {
  apk?: { version?: string; releaseNotes?: string | string[]; forceUpgrade?: boolean }
  appDownloadURL?: string
}
