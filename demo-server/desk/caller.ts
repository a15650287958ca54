/*
 * Lets tests send a request straight to answer, in the shape of the app's own address and form,
 * and hands back the parsed reply.
 */
import type { ServerReply } from '../../src/records/platform'
import { answer } from '../platform'

type Values = Record<string, string | number>

/** Calls the platform as the app does, but without a server between; for tests. `desk` names the test's own desk. */
export async function call<Payload = unknown>(
  route: `${'GET' | 'POST'} ${string}`,
  data: Values = {},
  { session = {}, desk = '' }: { session?: Values; desk?: string } = {},
): Promise<ServerReply<Payload>> {
  const [method = '', path = ''] = route.split(' ')
  // The parts are named by position: deliveryCard/apply/index becomes ctrl, ac and op. Only four
  // names exist, so a route has at most four parts.
  const names = Object.fromEntries(path.split('/').map((name, index) => [['ctrl', 'ac', 'op', 'ta'][index]!, name]))
  const form = textOf(data)
  const query = textOf({ ...names, ...session })
  // Data travels in the address for GET and in the body for POST.
  const response = await answer({
    method,
    url: `/app/wxapp.php?i=2&do=mobile&${query}&&u=vozovu${method === 'GET' ? `&${form}` : ''}`,
    body: method === 'POST' ? form : undefined,
    headers: { 'x-desk': desk },
  })
  return response.json()
}

const textOf = (values: Values) =>
  new URLSearchParams(Object.entries(values).map(([name, value]) => [name, String(value)])).toString()
