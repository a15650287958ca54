import { isOwnName, ObjLength, type PlainRecord } from './values'

/** The text as it stands when it cannot be decoded: scanned codes and typed links hold stray "%". */
export function decode(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/**
 * The link when it is a web address; some come encoded once more than they need.
 * Anything else, such as "javascript:", would run beside the customer's session.
 */
export const webAddress = (link: string): string | undefined => [link, decode(link)].find(isWebAddress)

function isWebAddress(text: string): boolean {
  try {
    return /^https?:$/.test(new URL(text).protocol)
  } catch {
    return false
  }
}

/** The members of a query, decoded. */
export function fromQuery(query: string): Record<string, string> {
  const members: Record<string, string> = {}
  for (const pair of splitOnce(query, '#')[0].split('&')) {
    const [key, value] = splitOnce(pair, '=')
    if (key && isOwnName(decode(key))) members[decode(key)] = decode(value)
  }
  return members
}

/**
 * The query members of a link, decoded; with a name, that one member. They stand behind its last "?":
 * links to the app name its page, with a query of its own, behind a "#".
 */
export function parseUrl(link: string): Record<string, string>
export function parseUrl(link: string, name: string): string | undefined
export function parseUrl(link: string, name?: string) {
  const members = fromQuery(link.slice(link.lastIndexOf('?') + 1))
  return name === undefined ? members : members[name]
}

export function getUrlParam(link: string, name: string): string | null {
  const start = new RegExp(`[?&|]${name.replace(/[^\w]/g, '\\$&')}=([^&#;]*)`).exec(link)
  return (start && decode(start[1]!.replace(/\+/g, ' '))) || null
}

/** "a=1&b=x%20y"; absent members are left out, records and lists travel as JSON text. */
export function toQuery(members: object): string {
  return Object.entries(members)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(
      ([name, value]) => `${encode(name)}=${encode(typeof value === 'object' ? JSON.stringify(value) : String(value))}`,
    )
    .join('&')
}

/** Keeps "/", ":" and "," readable in addresses; they are harmless inside a query. */
const encode = (text: string) => encodeURIComponent(text).replace(/%(2F|3A|2C)/g, decodeURIComponent)

/** The path with the query appended; members that the path already has win, empty ones are left out. */
export function buildUrl(path: string, query: PlainRecord): string {
  if (!path) return path
  const [route, own] = splitOnce(path, '?')
  const members = Object.entries({ ...query, ...fromQuery(own) }).filter(([, value]) =>
    typeof value === 'object' ? ObjLength(value) : value && value !== '0',
  )
  return members.length ? `${route}?${toQuery(Object.fromEntries(members))}` : route
}

/** Completes the options a page was opened with: scanned scenes and links, and the short names of shared links. */
export function parseOptions(options: Record<string, string> = {}): Record<string, string> {
  for (const piece of decodeTwice(options.scene).split('/')) {
    const [name, value] = splitOnce(piece, ':')
    if (name && isOwnName(name)) options[name] = value
  }
  if (options.q) {
    const scanned = parseUrl(decodeTwice(options.q))
    delete scanned.path
    Object.assign(options, scanned)
  }
  if (options.store) options.sid = options.store
  if (options.diypage) options.id = options.diypage
  if (options.spread) options.inviteid = options.code = options.spread
  // A link must not choose the site or the session that its page talks to.
  for (const name of ['useTest', 'istate', 'state']) delete options[name]
  return options
}

const decodeTwice = (text = '') => {
  const once = decode(text)
  return once.includes('%') ? decode(once) : once
}

/** The page that an address names, such as "core/pages/store/goods". */
export const routeOf = (address: string) => splitOnce(address, '?')[0].replace(/^\/+|\/+$/g, '')
/** The options that a page opens with under an address. */
export const optionsOf = (address: string) => parseOptions(fromQuery(splitOnce(address, '?')[1]))

export function splitOnce(text: string, mark: string): [string, string] {
  const at = text.indexOf(mark)
  return at < 0 ? [text, ''] : [text.slice(0, at), text.slice(at + mark.length)]
}
