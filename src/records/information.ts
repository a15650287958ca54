import type { Figure, Loose, PageAsk } from './platform'

/** What customers ask most, and how they reach somebody who knows the rest. */
export interface HelpCentre {
  /** Answers are HTML. */
  helps: { title: string; content: string }[]
  /** The telephone of the platform's service … */
  mobile: string
  /** … and 1 when customers may call it. */
  mobilekefu: Loose
  /** 0 = nobody answers online, 1 = the platform's chat, 2 = `service.url`. */
  onlinekefu: Figure
  service: { url: string }
}

export interface NewsCategory {
  id: Figure
  name: string
}

export interface NewsRow {
  id: Figure
  title: string
  addtime_cn: string
  thumb?: string
}

declare global {
  interface PlatformRoutes {
    'GET tovmo/home/notice': { ask: { id: Figure; type: string }; reply: { content?: string } }
    'GET tovmo/home/help/index': { reply: Partial<HelpCentre> }
    'GET tovmo/home/news/list': {
      ask: { cateid: Figure } & PageAsk
      reply: { news: NewsRow[]; categorys?: NewsCategory[] }
    }
    'GET tovmo/home/news/detail': { ask: { id: Figure }; reply: { news: { title: string; content?: string } } }
  }
}
