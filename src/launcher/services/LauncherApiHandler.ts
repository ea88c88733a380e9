/*
 * Picks the URL from `settings.isAgent` at each call, so callers pass all the other request
 * options but no URL.
 */
import { settings } from '#shared/settings'
import { type AgentRequest, commonPostRequest } from './agentApi'

type Options = Omit<AgentRequest, 'url'>

/** Requests sent at start-up. */
export const LauncherApiHandler = {
  getAuthResponseApi: (options: Options) =>
    commonPostRequest({ ...options, url: settings.isAgent ? 'autoLoginAction' : 'getAuthResponse' }),
}
