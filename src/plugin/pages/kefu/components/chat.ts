import { reactive, ref } from 'vue'
import { isOn, num, renew, same, setBarTitle, toast } from '@/common/utils/util'
import { getData, setData } from '@/controller/funcCommon'
import { useHost, type Page } from '@/page-stack/page'
import type { ChatLog, ChatMessage, ChatParty } from '@/records/chat'
import type { Figure } from '@/records/platform'
import { useLiveMessages } from './live-messages'

const psize = 100

const newChat = () => ({ id: 0 as Figure, status: 1 as Figure, reason: '' })
const newParty = () => ({ title: '', mobile: '', mobile_cn: '' })

/** An open conversation: its messages, the oldest first, and what the customer sends. */
export function useChat(page: Page<ChatParty & { orderid: Figure } & Record<string, Figure>>) {
  const chat = reactive(newChat())
  const kefu = reactive(newParty())
  const replies = ref<string[]>([])
  const messages = ref<ChatMessage[]>([])
  const text = ref('')
  /** Older messages are asked for with a guard of their own: writing goes on meanwhile. */
  const reading = useHost()

  let min: Figure = 0
  let isWhole = false
  function takeBatch(log?: ChatLog) {
    const logs = log?.logs ?? []
    min = log?.min ?? 0
    isWhole = !Number(min) || logs.length < psize
    add(logs)
  }

  /** An own message also comes back on the line, and the newest ones with every look; each stands once, in its place. */
  function add(news: ChatMessage[]) {
    const byId = new Map([...messages.value, ...news].map((message) => [String(message.id), message]))
    messages.value = [...byId.values()].sort((one, other) => num(one.id) - num(other.id))
  }

  const loaded = getData(page, {
    url: 'kefu/member/chat',
    data: { ...page.options, min: 0, psize },
    needs: 'chat',
    keepsFields: true,
    success(reply) {
      renew(chat, newChat(), reply.chat)
      renew(kefu, newParty(), reply.kefu)
      replies.value = reply.reply ?? []
      const known = messages.value.length
      if (known) add(reply.chatlog?.logs ?? [])
      else takeBatch(reply.chatlog)
      // What was typed has arrived, although no answer said so.
      if (messages.value.slice(known).some(({ isleft, content }) => !isOn(isleft) && content === text.value))
        text.value = ''
      setBarTitle(kefu.title)
    },
  })

  let isAsking = false
  async function loadOlder() {
    if (isAsking || page.showPreLoading) return
    if (isWhole) return toast('没有更多消息了')
    isAsking = true
    await getData(reading, {
      url: 'kefu/member/more',
      data: { chatid: chat.id, min, psize },
      success: ({ chatlog }) => takeBatch(chatlog),
    })
    isAsking = false
  }

  /** Without a content, what was typed. It goes when it has arrived, unless the customer has typed on. */
  function send(content: Figure = text.value, type: ChatMessage['type'] = 'text') {
    if (!content) return
    const typed = text.value
    // A picture has been on its way for a while: it is sent, whatever is being sent just then.
    void setData(type === 'image' ? { page } : page, {
      url: 'kefu/member/addchat',
      data: { chatid: chat.id, type, content },
      success({ log }) {
        if (log) add([log])
        if (type === 'text' && text.value === typed) text.value = ''
      },
    })
  }

  useLiveMessages((message) => {
    if (!same(message.chatid, chat.id)) return
    add([message])
    // Each in its own name: of two messages at once, both are read.
    void setData(
      { page },
      { url: 'kefu/member/zero', data: { chatid: chat.id }, isQuestion: true, success() {}, fail: () => true },
    )
  }, loaded)

  return { chat, kefu, replies, messages, text, loadOlder, send }
}
