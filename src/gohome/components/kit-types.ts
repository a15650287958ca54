/** The platform names kinds of buttons and tags as its own kit does. */
const types: Record<string, 'danger' | 'warning' | 'success' | 'primary'> = {
  error: 'danger',
  danger: 'danger',
  warning: 'warning',
  success: 'success',
  primary: 'primary',
}

export const kitType = (css = '') => (Object.hasOwn(types, css) ? types[css] : undefined) ?? 'default'
