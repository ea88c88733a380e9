import { type StartupStatus, loadStartupStatus } from '../services/startupStatus'
import { autoLogin, type FirstScreen } from './autoLogin'

/**
 * The start-up requests, which never reject. There is one set for players who belong to agents, and one for the
 * operator's own platform.
 */
export type SignInFlow = { loadStatus: () => Promise<StartupStatus>; autoLogin: () => Promise<FirstScreen> }

export const agentFlow: SignInFlow = { loadStatus: loadStartupStatus, autoLogin }
