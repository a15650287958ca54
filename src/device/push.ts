import { isRecord } from '@/common/utils/values'
import { isDemo, systemInfo } from './system'

export interface PushEvent {
  /** "click" = tapped in the phone's list, "receive" = arrived while the app is in use. */
  kind: 'click' | 'receive'
  payload: { path?: string; resource?: string }
}

/** Android ends an app that asks for push messages without having been set up for them. */
const canPush = systemInfo.isPhone && import.meta.env.VITE_PUSH === '1'
const plugin = () => import('@capacitor/push-notifications')

/** The id that is known at once. Phones learn theirs a little later. */
export const pushClientId = (): string => (isDemo ? 'demo-browser' : '')

/** Tells the id under which the platform reaches this phone, as soon as the phone knows it. */
export async function onPushClientId(tell: (id: string) => void): Promise<void> {
  if (!canPush) return
  const { PushNotifications } = await plugin()
  await PushNotifications.addListener('registration', ({ value }) => tell(value))
  const { receive } = await PushNotifications.requestPermissions()
  if (receive === 'granted') await PushNotifications.register()
}

export async function onPush(run: (event: PushEvent) => void): Promise<void> {
  if (isDemo) {
    new EventSource('/demo/pushes').onmessage = ({ data }) => run({ kind: 'receive', payload: payloadOf(data) })
  }
  if (!canPush) return
  const { PushNotifications } = await plugin()
  await PushNotifications.addListener('pushNotificationReceived', ({ data }) =>
    run({ kind: 'receive', payload: payloadOf(data) }),
  )
  await PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) =>
    run({ kind: 'click', payload: payloadOf(notification.data) }),
  )
}

/** iOS wraps what the platform sent in "aps", Android in "extras"; each layer may be a record or JSON text. */
export function payloadOf(data: unknown): PushEvent['payload'] {
  const layer = typeof data === 'string' ? parse(data) : data
  if (!isRecord(layer)) return {}
  const inner = (isRecord(layer.aps) && layer.aps.payload) || layer.extras
  if (inner) return payloadOf(inner)
  const { path, resource } = layer
  return { path: text(path), resource: text(resource) }
}

const text = (value: unknown) => (typeof value === 'string' && value ? value : undefined)

function parse(json: string): unknown {
  try {
    return JSON.parse(json)
  } catch {
    return undefined
  }
}

/** Clears the number on the app's icon and the app's messages in the phone's list. */
export async function clearBadge(): Promise<void> {
  if (canPush) await (await plugin()).PushNotifications.removeAllDeliveredNotifications()
}
