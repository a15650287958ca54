const flight = 420

/** A dot flies from the tapped "+" into the cart of the same page. */
export function flyToCart(from: Element) {
  const page = from.closest('.page')
  const cart = page?.querySelector('.cart-icon')
  const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches
  if (!page || !cart || isStill) return

  const frame = page.getBoundingClientRect()
  const middleOf = (element: Element) => {
    const { left, top, width, height } = element.getBoundingClientRect()
    return { x: left + width / 2 - frame.left, y: top + height / 2 - frame.top }
  }
  const [start, end] = [middleOf(from), middleOf(cart)]

  // One even move across and one that speeds up on its way down make the curve of something thrown.
  const across = document.createElement('i')
  across.style.cssText = 'position: fixed; top: -7px; left: -7px; z-index: 10300; pointer-events: none'
  const down = document.createElement('i')
  down.style.cssText = 'display: block; width: 14px; height: 14px; border-radius: 50%; background: var(--main-color)'
  across.append(down)
  page.append(across)
  across.animate(moves('X', start.x, end.x), { duration: flight, fill: 'both' })
  const fall = down.animate(moves('Y', start.y, end.y), {
    duration: flight,
    easing: 'cubic-bezier(0.5, -0.4, 1, 0.7)',
    fill: 'both',
  })
  fall.onfinish = () => {
    across.remove()
    cart.animate([{ transform: 'none' }, { transform: 'scale(1.15)' }, { transform: 'none' }], 200)
  }
}

const moves = (axis: 'X' | 'Y', ...distances: number[]) =>
  distances.map((distance) => ({ transform: `translate${axis}(${distance}px)` }))
