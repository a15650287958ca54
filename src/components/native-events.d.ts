import 'vue'

declare module 'vue' {
  /** A tap on a component that does not tell of taps itself reaches the element it draws; so does letting go of it. */
  interface ComponentCustomProps {
    onClick?: (event: MouseEvent) => unknown
    onTouchend?: (event: TouchEvent) => unknown
  }

  /** Marks on elements by which scripts and tests find them. */
  interface HTMLAttributes {
    [mark: `data-${string}`]: unknown
  }
}
