import type { GroupMealOrder } from '@/records/group-meals'

/** A group as far as its record says nothing else. */
export const newGroupMealOrder = (): GroupMealOrder => ({
  id: 0,
  status: 0,
  status_all: { text: '' },
  timestamp: 0,
  person_min: 0,
  person_max: 0,
  person_diff: 0,
  members: [],
  memberEmpty: [],
  phf_type: 0,
  firstOrder: {
    id: 0,
    username_secret: '',
    mobile_secret: '',
    address_secret: '',
    delivery_day: '',
    delivery_time: '',
  },
  together_accept_info_status: 0,
  selfOrder: { id: 0, sid: 0, goods_id: 0 },
  is_takepart: 0,
  store: { logo: '', title: '', score: '', delivery_time: 0, distance: 0, sailed: 0 },
  bargainGoods: [],
  danmu: [],
})
