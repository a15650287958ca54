/*
 * Shows the rider form's own blocks as a gallery page, taken from the form page once on load and
 * put under another title.
 */
import { formPage } from '../../forms/form'
import { riderForm } from '../../forms/rider-form'

export default {
  title: '表单组件',
  blocks: formPage('rider', riderForm).blocks,
}
