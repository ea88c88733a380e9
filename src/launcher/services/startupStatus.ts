import { toText, toTextList } from '#shared/text'
import { environment } from '../core/environment'
import { AgentConfigService } from './AgentConfigService'

/** The newest version of the app; it may already be installed. */
export type UpdateOffer = { version: string; releaseNotes: string[]; isForced: boolean; apkUrl: string }

/** The newest version of the app, or the name of the view that is shown instead if the app can't start. */
export type StartupStatus = 'configError' | 'clientConfigError' | 'maintenance' | UpdateOffer

let pendingStatus: Promise<StartupStatus> | undefined

async function fetchStatus(): Promise<StartupStatus> {
  const { clientConfig, allDomainsFailed, clientConfigFailed, isUnderMaintenance } =
    await new AgentConfigService().load()
  if (allDomainsFailed) return 'configError'
  if (clientConfigFailed) return 'clientConfigError'
  if (isUnderMaintenance) return 'maintenance'
  const { apk, appDownloadURL } = clientConfig?.appDetails ?? {}
  return {
    version: toText(apk?.version),
    releaseNotes: toTextList(apk?.releaseNotes),
    isForced: true,
    apkUrl: toText(appDownloadURL) || environment.agentApkDownloadUrl,
  }
}

/** Requests the operator's configuration before the first screen is rendered. */
export const prefetchStartupStatus = () => void (pendingStatus = fetchStatus())

/** Returns the result of `prefetchStartupStatus` the first time, and requests the configuration again after that. */
export function loadStartupStatus() {
  const status = pendingStatus ?? fetchStatus()
  pendingStatus = undefined
  return status
}
