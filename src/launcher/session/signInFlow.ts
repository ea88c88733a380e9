import { type StartupStatus, loadStartupStatus } from '../services/startupStatus'
import { autoLogin, type FirstScreen } from './autoLogin'

/** Start-up requests, which differ between agents and the operator's own platform. They never reject. */
export type SignInFlow = { loadStatus: () => Promise<StartupStatus>; autoLogin: () => Promise<FirstScreen> }

export const agentFlow: SignInFlow = { loadStatus: loadStartupStatus, autoLogin }
