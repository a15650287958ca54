export default {
  'gohome/pages/haodian/searchResult': 'keyword=茶',
  'gohome/pages/tongcheng/searchResult': 'keyword=猫',
  'gohome/pages/tongcheng/publish/post': 'parentid=1',
  // Of the posts that the demo's member starts with.
  'gohome/pages/tongcheng/publish/stick': 'information_id=35',
}
