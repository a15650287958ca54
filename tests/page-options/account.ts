export default {
  // Without a text, it shows what is around the phone once that has been found.
  'core/pages/member/addressLocation': 'key=大学',
  'core/pages/public/richtext': 'key=agreement',
}
