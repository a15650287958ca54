/** Announcements of the platform, the newest first; each paragraph a line. */
export const notices = [
  {
    id: 1,
    title: '今天有雨，骑手可能晚到几分钟',
    text: `今天傍晚前后有中到大雨，部分路段积水。
请给骑手多留几分钟。骑手会把餐品装进防雨箱，送到时如有破损，请在订单里申请售后，我们先行赔付。
雨天等待较久的订单，送达后会自动补一张配送费优惠。`,
  },
  {
    id: 2,
    title: '滨江路 12 日至 15 日修路，请绕行',
    text: `滨江路（拾光科创园至青禾大学东门）12 日至 15 日封闭施工。
这几天滨江花园、望潮公寓一带的订单会绕行青禾路，送达时间约多 5 到 8 分钟，配送费不变。`,
  },
  {
    id: 3,
    title: '新店「半糖手作奶茶」开业，全场八折',
    text: `半糖手作奶茶·滨江店今天开业，前三天全场八折。
奶茶当天现煮，糖度从无糖到七分糖可选。外卖和到店自取都参加活动。`,
  },
  {
    id: 4,
    title: '活动期间每天 20:00 发放夜宵红包',
    text: `夏夜小吃节期间，每天 20:00 在首页发放 1000 个夜宵红包，先到先得。
红包当晚有效，烧烤、砂锅和奶茶店都能用。`,
  },
  {
    id: 5,
    title: '满 40 元免配送费，含江南、湖滨两个片区',
    text: `夏夜小吃节期间，20:00 以后的订单满 40 元免配送费。
江南片区和湖滨片区的平台专送订单都参加，商家自送的订单以店内说明为准。`,
  },
]

/** As notice bars show them, each leading to its text. */
export const noticeRows = (ids: number[]) =>
  notices
    .filter(({ id }) => ids.includes(id))
    .map(({ id, title }) => ({ title, linkurl: `/pages/home/notice?id=${id}` }))
