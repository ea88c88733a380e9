import * as Notifications from 'expo-notifications'
import type { Push } from './push.types'

const CHANNEL = { id: 'default', name: 'Default Channel' }

/** The system tells of what the app itself shows as well. */
const isFromOutside = ({ request }: Notifications.Notification) =>
  (request.trigger as { type?: string } | null)?.type === 'push'

export const push: Push = {
  createChannel: () =>
    Notifications.setNotificationChannelAsync(CHANNEL.id, {
      name: CHANNEL.name,
      importance: Notifications.AndroidImportance.HIGH,
    }),
  requestPermission: async () => (await Notifications.requestPermissionsAsync()).granted,
  fetchToken: async () => String((await Notifications.getDevicePushTokenAsync()).data),
  deleteToken: () => Notifications.unregisterForNotificationsAsync(),
  show: ({ title, body, data }) =>
    Notifications.scheduleNotificationAsync({
      content: { title: title ?? null, body: body ?? null, data: data ?? {} },
      trigger: { channelId: CHANNEL.id },
    }),
  onMessage(report) {
    // What comes from outside while the app is in front is shown by the app, in its own words.
    Notifications.setNotificationHandler({
      handleNotification: async (notification) => {
        const isOwn = !isFromOutside(notification)
        return { shouldShowBanner: isOwn, shouldShowList: isOwn, shouldPlaySound: isOwn, shouldSetBadge: false }
      },
    })
    Notifications.addNotificationReceivedListener((notification) => {
      if (isFromOutside(notification)) report(notification.request.content)
    })
  },
}
