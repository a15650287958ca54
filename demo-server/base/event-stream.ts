/** Sends one message, as JSON. */
export type Tell = (message: unknown) => void

/** An answer that stays open and carries messages. `begin` gets the way to send them, and answers how that ends. */
export function eventStream(begin: (tell: Tell) => () => void): Response {
  let end: () => void
  const messages = new ReadableStream<string>({
    start(controller) {
      controller.enqueue(': listening\n\n')
      end = begin((message) => controller.enqueue(`data: ${JSON.stringify(message)}\n\n`))
    },
    cancel: () => end(),
  })
  return new Response(messages.pipeThrough(new TextEncoderStream()), {
    headers: { 'content-type': 'text/event-stream', 'cache-control': 'no-store', 'access-control-allow-origin': '*' },
  })
}
