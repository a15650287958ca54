/** Sends one message, as JSON. */
export type Tell = (message: unknown) => void

/**
 * An answer that stays open and carries messages. `begin` gets the ways to send them and to hang up, and answers what
 * happens at the end.
 */
export function eventStream(begin: (tell: Tell, hangUp: () => void) => () => void): Response {
  let end: () => void
  const messages = new ReadableStream<string>({
    start(controller) {
      controller.enqueue(': listening\n\n')
      const hangUp = () => {
        end()
        controller.close()
      }
      end = begin((message) => controller.enqueue(`data: ${JSON.stringify(message)}\n\n`), hangUp)
    },
    cancel: () => end(),
  })
  return new Response(messages.pipeThrough(new TextEncoderStream()), {
    headers: { 'content-type': 'text/event-stream', 'cache-control': 'no-store', 'access-control-allow-origin': '*' },
  })
}
