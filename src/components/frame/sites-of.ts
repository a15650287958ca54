/**
 * Where a web page may lead on to, as browsers read it: its own host, and what belongs to the same name, such as the
 * site for phones. Never to the host of the app.
 */
export function sitesOf(address: string, ours: string): string {
  const { origin, hostname } = new URL(address)
  const name = hostname.replace(/^[^.]+\.(?=.+\.)/, '')
  return `.${ours}`.endsWith(`.${name}`) ? origin : `${origin} ${name} *.${name}`
}
