/**
 * Declared without `undefined`: the search throws when it finds nothing.
 */
export function findBrowser(): string
