/*
 * Keeps what customers enter in form blocks, and sends it. Each change is written straight into
 * its block, so the model itself is the draft, and submitting serialises that model without the
 * parts that only serve display.
 */
import { actsCentrally, confirm, entries, isFilled, reasonOf } from '@/common/utils/util'
import { setData } from '@/controller/funcCommon'
import type { Page } from '@/page-stack/page'
import type { DiyPage, Entries } from '@/records/decorated-page'
import type { HostActions } from '../context'
import type { PageModel } from '../model'

/** Forms whose fields are blocks. An audit is shown as it stands after every step; other forms end with a message. */
export function formActions(
  page: Page,
  model: PageModel,
  { isAudit, refresh }: { isAudit: boolean; refresh: () => void },
): Pick<HostActions, 'onFormChange' | 'onFormSubmit'> {
  return {
    onFormChange({ index, key, valueKey, value }) {
      const field = model.diy.data.items[index]
      // Only these two parts of a block can be written to; a key such as `data` finds no member,
      // and the change is dropped before the page counts as typed in.
      const member = field && { params: field.params, style: field.style }[key]
      if (!member) return
      member[valueKey] = value
      page.hasTyped = true
      // A checkbox block holds its choice twice, as a list of texts and as a flag on each option,
      // and both must agree. For options A and B, the value ["A"] checks A and unchecks B.
      if (field.id !== 'formCheckbox' || !Array.isArray(value)) return
      for (const option of entries(field.data as Entries<{ text: string; checked?: boolean }>))
        option.checked = value.includes(option.text)
    },
    onFormSubmit() {
      void setData(page, {
        url: 'diyform/form/submit',
        data: { page: JSON.stringify(filledForm(model.diy)), type: isAudit ? 'memberAudit' : 'normal' },
        success(text) {
          if (isAudit) refresh()
          else
            model.message = {
              redirect: '/pages/home/index',
              ...model.message,
              type: 'success',
              message: isFilled(text) ? text : model.message.message,
            }
        },
        // The dialog opens only for refusals that `actsCentrally` has not answered with true.
        fail: (why) => actsCentrally(why) || confirm({ message: reasonOf(why), showCancel: false }),
      })
    },
  }
}

/** The fields with their values; how they look, and the tree of all the country's districts, stay here. */
function filledForm(diy: DiyPage) {
  // Works on copies, so the model keeps its styles and districts; members set to undefined vanish
  // in `JSON.stringify`.
  const fields = Object.entries(diy.data.items).map(([key, field]) => [
    key,
    { ...field, style: undefined, componentStyle: undefined, params: { ...field.params, cascader: undefined } },
  ])
  // Rebuilding `data` from the items alone also leaves out the page's settings.
  return { ...diy, data: { items: Object.fromEntries(fields) } }
}
