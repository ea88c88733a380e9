import { text, textsIn } from '#shared/text'
import { environment } from '../core/environment'
import { AgentConfigService } from './AgentConfigService'

/** The newest version of the app, which may be the installed one. */
export type Offer = { version: string; releaseNotes: string[]; isForced: boolean; apkUrl: string }

/** Why nobody can go on, as the view that says so, or what the operator offers before the sign-in. */
export type StartNews = 'configError' | 'clientConfigError' | 'maintenance' | Offer | undefined

let underWay: Promise<StartNews> | undefined

async function ask(): Promise<StartNews> {
  const { clientConfig, allDomainsFailed, clientConfigFailed, isUnderMaintenance } =
    await new AgentConfigService().load()
  if (allDomainsFailed) return 'configError'
  if (clientConfigFailed) return 'clientConfigError'
  if (isUnderMaintenance) return 'maintenance'
  const { apk, appDownloadURL } = clientConfig?.appDetails ?? {}
  return {
    version: text(apk?.version),
    releaseNotes: textsIn(apk?.releaseNotes),
    isForced: true,
    apkUrl: text(appDownloadURL) || environment.agentApkDownloadUrl,
  }
}

/** Asks the operator for his settings while the first screen is still being drawn. */
export const askForNews = () => void (underWay = ask())

/** The answer that is under way, once; whoever tries again gets a new one. */
export function takeNews() {
  const news = underWay ?? ask()
  underWay = undefined
  return news
}
