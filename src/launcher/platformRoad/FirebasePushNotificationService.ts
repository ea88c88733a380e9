import { push } from '#platform/push'
import type { Push, PushMessage } from '#platform/push.types'
import { log } from '#shared/log'
import { settings } from '#shared/settings'
import { withTimeLimit } from '#shared/withTimeLimit'
import { commonPostRequest } from '../services/agentApi'

/** No sign-in waits longer for a token. */
const LONGEST_WAIT = 5000
const say = (...parts: unknown[]) => log('PUSH', ...parts)

/** Registers the phone for the operator's messages and shows those that come while the player looks at the app. */
export class FirebasePushNotificationService {
  /** Empty while there is none. */
  private fcmToken = ''

  constructor(private phone: Push = push) {
    say('service made')
    void this.initialize()
  }

  async initialize() {
    say('initialize')
    if (settings.isAgent) return
    await this.phone.createChannel().catch((error: unknown) => say('no channel:', error))
    this.phone.onMessage((message) => void this.showLocalNotification(message))
    await this.getToken()
  }

  /** The token, or an empty text. */
  async getToken() {
    if (this.fcmToken) return this.fcmToken
    try {
      if (await this.phone.requestPermission()) this.fcmToken = await this.phone.fetchToken()
    } catch (error) {
      say('no token:', error)
    }
    return this.fcmToken
  }

  async deleteToken() {
    try {
      await this.phone.deleteToken()
      this.fcmToken = ''
    } catch (error) {
      say('The token stays:', error)
    }
  }

  /** A new token for each sign-in; an empty text when none comes in time. */
  regenerateToken() {
    const renew = async () => {
      if (this.fcmToken) await this.deleteToken()
      return this.getToken()
    }
    return withTimeLimit(renew(), LONGEST_WAIT).catch(() => '')
  }

  /** Tells the operator that his message has been seen. */
  trackZevudPI = (trackingId: string, status: string) =>
    commonPostRequest({
      url: '',
      baseURL: settings.pushTrackingUrl,
      paramsData: { trackingId, status, platform: process.env.EXPO_OS },
    })

  showLocalNotification = ({ title, body, data }: PushMessage) =>
    this.phone
      .show({ title: title || 'Brenvale', body: body || 'New notification', data })
      .catch((error: unknown) => say('A message could not be shown:', error))
}

export const FirebasePushIns = new FirebasePushNotificationService()
