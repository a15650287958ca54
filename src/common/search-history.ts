import { ref } from 'vue'
import { confirm } from './utils/dialogs'
import { getStorage, removeStorage, setStorage } from './utils/storage'

/** What the customer has searched for, the oldest first. `key` says where the phone keeps it. */
export function useSearchHistory(key: string) {
  const searched = ref(getStorage<string[]>(key) || [])

  function remember(text: string) {
    if (searched.value.includes(text)) return
    searched.value = [...searched.value, text]
    setStorage(key, searched.value)
  }

  function forget() {
    confirm({
      message: '确定清除历史记录吗',
      success() {
        removeStorage(key)
        searched.value = []
      },
    })
  }

  return { searched, remember, forget }
}
