import { log } from '#shared/log'

const say = (what: string, ...details: unknown[]) => log('ANALYTICS', what, ...details)

/** Where an analytics service would be told what players do. This build only writes it down. */
export const CleverTapIns = {
  initialize: () => say('initialize'),
  activateCleverTap: () => say('activateCleverTap'),
  userLogin: (player: object) => say('userLogin', player),
  profilePush: (profile: object) => say('profilePush', profile),
  userProfileUpdate: (profile: object) => say('userProfileUpdate', profile),
  userEvent: (eventName: string, data: object) => say('userEvent', eventName, data),
}
