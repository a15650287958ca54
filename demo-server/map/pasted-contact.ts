const mobile = /(?<!\d)(?:\+?86[ -]?)?(1[3-9]\d)[ -]?(\d{4})[ -]?(\d{4})(?!\d)/
const nameLabel = /(?:收货人|收件人|联系人|姓名)\s*[:：]?\s*([一-鿿·]{2,8})/
const labels = /(?:收货人|收件人|联系人|姓名|手机号码?|联系电话|电话|所在地区|详细地址|收货地址|地址)\s*[:：]?/g
const partOfPlace = /[省市区县镇乡村路街道号楼幢栋室园城苑里]$/

/** Takes a copied contact apart, whether its parts are labelled, stand in lines or follow each other. */
export function readContact(text: string): { name: string; mobile: string; address: string } {
  const found = mobile.exec(text)
  const words = text
    .replace(mobile, ' ')
    .replace(labels, ' ')
    .split(/[\s,，;；、]+/)
    .filter(Boolean)
  const name =
    nameLabel.exec(text)?.[1] ?? words.find((word) => /^[一-鿿·]{2,4}$/.test(word) && !partOfPlace.test(word)) ?? ''
  return {
    name,
    mobile: found ? found.slice(1).join('') : '',
    address: words.filter((word) => word !== name).join(' '),
  }
}
