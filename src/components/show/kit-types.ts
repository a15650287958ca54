const types = ['danger', 'warning', 'success', 'primary'] as const

/** The platform names kinds of buttons and tags as its own kit does. */
export const kitType = (css = '') => (css === 'error' ? 'danger' : (types.find((type) => type === css) ?? 'default'))
