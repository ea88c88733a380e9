import { push } from '#platform/push'
import type { Push, PushMessage } from '#platform/push.types'
import { log, logWarning } from '#shared/log'
import { settings } from '#shared/settings'
import { withTimeout } from '#shared/withTimeout'
import { commonPostRequest } from '../services/agentApi'

/** Maximum time in ms that a sign-in waits for a push token. */
const TOKEN_TIMEOUT_MS = 5000
const logPushFailure = (...parts: unknown[]) => logWarning('PUSH', ...parts)

/** Registers the phone for the operator's push messages, and shows those that arrive while the app is open. */
export class FirebasePushNotificationService {
  /** The phone's push token, or an empty string if there is none. */
  private fcmToken = ''

  constructor(private phone: Push = push) {
    log('PUSH', 'service created')
    void this.initialize()
  }

  async initialize() {
    log('PUSH', 'initialize')
    if (settings.isAgent) return
    await this.phone.createChannel().catch((error: unknown) => logPushFailure('failed to create the channel:', error))
    this.phone.onMessage((message) => void this.showLocalNotification(message))
    await this.getToken()
  }

  /** Returns the push token, or an empty string if there is none. */
  async getToken() {
    if (this.fcmToken) return this.fcmToken
    try {
      if (await this.phone.requestPermission()) this.fcmToken = await this.phone.fetchToken()
    } catch (error) {
      logPushFailure('failed to get a token:', error)
    }
    return this.fcmToken
  }

  async deleteToken() {
    try {
      await this.phone.deleteToken()
      this.fcmToken = ''
    } catch (error) {
      logPushFailure('failed to delete the token:', error)
    }
  }

  /** Returns a new push token for a sign-in, or an empty string if none arrives in time. */
  regenerateToken() {
    const renewToken = async () => {
      if (this.fcmToken) await this.deleteToken()
      return this.getToken()
    }
    return withTimeout(renewToken(), TOKEN_TIMEOUT_MS).catch(() => '')
  }

  /** Reports the status of a push message, such as "impression", to the operator. */
  trackZevudPI = (trackingId: string, status: string) =>
    commonPostRequest({
      url: '',
      baseURL: settings.pushTrackingUrl,
      paramsData: { trackingId, status, platform: process.env.EXPO_OS },
    })

  showLocalNotification = ({ title, body, data }: PushMessage) =>
    this.phone
      .show({ title: title || 'Brenvale', body: body || 'New notification', data })
      .catch((error: unknown) => logPushFailure('failed to show a message:', error))
}

export const FirebasePushIns = new FirebasePushNotificationService()
