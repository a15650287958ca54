/** A member of the demo town who has so many different goods in the cart of a store. */
export async function memberWithCart(address, sid, count) {
  const ask = async (path, body) => {
    const answer = await fetch(new URL(path, address), { method: 'POST', ...body })
    return answer.json()
  }
  const { enrol: member } = await ask('desk', {
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ enrol: {} }),
  })
  const route = `app/wxapp.php?m=kix_tovmo&ctrl=tovmo&ac=store&op=goods&ta=cart&istate=${member.token}`
  for (let id = sid * 10_000 + 1, filled = 0; filled < count; id++) {
    const step = { sid, goods_id: id, option_id: 0, num: 1, sign: '+', ignoreScrmwelfare: 1, order_type: 1 }
    const { message } = await ask(route, {
      headers: { 'content-type': 'application/x-www-form-urlencoded' },
      body: new URLSearchParams(step),
    })
    if (Number(message.errno) === 0) filled++
  }
  return member
}
