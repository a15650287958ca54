/*
 * Serves notices, help and news. The handlers look up plain records, and for single notices and
 * articles they put the HTML together here, with a heading in front of the converted text.
 */
import { refuse, type Routes } from '../ask'
import { pageOf } from '../base/paging'
import { banner } from '../base/pictures'
import { helpCentre } from './help'
import { articleOf, newsCategories, newsOf } from './news'
import { notices } from './notices'
import { asHtml } from './text'

export default {
  'GET tovmo/home/notice': ({ data }) => {
    // A missing or unknown id falls back to the first notice, so the list must not be empty.
    const notice = notices.find(({ id }) => id === Number(data.id)) ?? notices[0]!
    return { content: `<h3>${notice.title}</h3>${asHtml(notice.text)}` }
  },
  'GET tovmo/home/help/index': helpCentre,
  'GET tovmo/home/news/list': ({ data }) => ({
    news: pageOf(newsOf(Number(data.cateid)), data).rows,
    categorys: newsCategories,
  }),
  'GET tovmo/home/news/detail': ({ data }) => {
    // Unlike a notice, an unknown article ends the call here, so the lines below can count on
    // having one.
    const article = articleOf(Number(data.id)) ?? refuse('这篇文章已经下线')
    const photo = banner({ title: '', ...article.picture })
    const content = `<h3>${article.title}</h3><p><img src="${photo}" alt=""></p>${asHtml(article.text)}`
    return { news: { title: article.title, content } }
  },
} satisfies Routes
