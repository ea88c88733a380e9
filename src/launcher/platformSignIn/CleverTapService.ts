import { log } from '#shared/log'

const logAnalytics = (call: string, ...details: unknown[]) => log('ANALYTICS', call, ...details)

/** Analytics events about the player. This build has no analytics service and only logs them. */
export const CleverTapIns = {
  initialize: () => logAnalytics('initialize'),
  activateCleverTap: () => logAnalytics('activateCleverTap'),
  userLogin: (player: object) => logAnalytics('userLogin', player),
  profilePush: (profile: object) => logAnalytics('profilePush', profile),
  userProfileUpdate: (profile: object) => logAnalytics('userProfileUpdate', profile),
  userEvent: (eventName: string, data: object) => logAnalytics('userEvent', eventName, data),
}
