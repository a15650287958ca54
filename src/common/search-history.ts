import { ref } from 'vue'
import { confirm } from './utils/dialogs'
import { getStorage, removeStorage, setStorage } from './utils/storage'

/** What the customer has searched for, the oldest first. `key` says where the phone keeps it. */
export function useSearchHistory(key: string) {
  const read = () => getStorage<string[]>(key) || []
  const searched = ref(read())

  function remember(text: string) {
    // The page may have been open twice.
    searched.value = read()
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
