import * as Notifications from 'expo-notifications'
import type { Push } from './push.types'

const CHANNEL = { id: 'default', name: 'Default Channel' }

/** Returns whether a notification comes from the operator. The system also reports those that the app shows itself. */
const isRemoteNotification = ({ request }: Notifications.Notification) =>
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
    // In the foreground, the app replaces push messages with its own notifications, so hide the originals.
    Notifications.setNotificationHandler({
      handleNotification: async (notification) => {
        const isLocal = !isRemoteNotification(notification)
        return { shouldShowBanner: isLocal, shouldShowList: isLocal, shouldPlaySound: isLocal, shouldSetBadge: false }
      },
    })
    Notifications.addNotificationReceivedListener((notification) => {
      if (isRemoteNotification(notification)) report(notification.request.content)
    })
  },
}
