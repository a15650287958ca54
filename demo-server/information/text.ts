/** Paragraphs, each a line of its own, as pages get them. */
export const asHtml = (text: string): string =>
  text
    .split('\n')
    .map((paragraph) => `<p>${paragraph}</p>`)
    .join('')
