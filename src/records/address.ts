import type { PlaceRow } from './map'
import type { Figure, Loose } from './platform'

/** A delivery address that the customer has saved. */
export interface AddressInfo {
  id: Figure
  /** The place on the map: a street, an estate, a building. */
  address: string
  /** House, floor and room. */
  number?: string
  realname: string
  /** As lists show it, "女士" or "先生"; forms hold 0 or 1. */
  sex: Figure
  mobile: string
  /** 1 home, 2 company, 3 school. */
  tag?: Figure
  tag_cn?: string
  /** The colours of the tag, as style text. */
  tag_css?: string
  is_default?: Loose
  /** Latitude. */
  location_x: Figure
  /** Longitude. */
  location_y: Figure
}

/** The area that was picked for an address: the last two levels, and the first where there are three. */
export interface AreaIds {
  area_id?: Figure
  area_childid?: Figure
  area_parentid?: Figure
}

/** What the editor starts from: the address, as far as there is one, and how the operator wants it told. */
export interface AddressSheet extends Partial<AddressInfo>, AreaIds {
  /** Coordinates as some platforms name them. */
  lat?: Figure
  lng?: Figure
  /** `auto_get_address` 1 = found on the map or picked from areas; else it is typed. */
  store?: { auto_get_address?: Loose }
  /** 1 = picked from `areas`. */
  address_type?: Loose
  areas?: AreaRow[]
  /** 1 = asks for the house number, in these words. */
  address_number_status?: Loose
  address_number_title?: string
  address_number_placeholder?: string
  /** 1 = reads contacts that are pasted. */
  address_resolve_status?: Loose
  /** There when a code that was scanned has filled it in. */
  isScene?: Loose
}

/** An area with what lies in it. */
export interface AreaRow {
  id: Figure
  title: string
  child?: AreaRow[]
  extra?: { location_x: Figure; location_y: Figure }
}

/** What an address is for; nothing of it when the customer just keeps the address book. */
export interface AddressPurpose {
  /** The store that delivers there. */
  sid?: Figure
  /** The errand, by its form, and which end of it: "buy" or "accept". */
  erranderId?: Figure
  input?: string
}

/** An address as it is saved. */
export interface AddressPost extends AddressPurpose, AreaIds {
  /** 0 = a new one. */
  id: Figure
  /** The order that is to be brought there. */
  order_id?: Figure
  channel: string
  flag: 1
  address: string
  number: string
  realname: string
  /** 0 woman, 1 man. */
  sex: Figure
  mobile: string
  tag: Figure
  is_default: 0 | 1
  location_x?: Figure
  location_y?: Figure
  agentid?: Figure
  /** 1 = also when nobody delivers there. */
  force?: 1
}

declare global {
  interface PlatformRoutes {
    /** All of them, or, with a purpose, those that will do for it and the others. */
    'GET tovmo/member/address': {
      ask: AddressPurpose & { mode?: string; keyword?: string }
      reply: AddressInfo[] | { available?: AddressInfo[]; dis_available?: AddressInfo[] }
    }
    'GET tovmo/member/address/post': {
      ask: AddressPurpose & { id: Figure; channel?: string; sceneAddress?: Figure }
      reply: AddressSheet
    }
    /** Answers with the address's id; errno -1000 = nobody delivers there. */
    'POST tovmo/member/address/post': { ask: AddressPost; reply: Figure }
    'POST tovmo/member/address/del': { ask: { id: Figure }; reply: string }
    /** Takes a copied contact apart. */
    'POST tovmo/member/address/resolve': {
      ask: { text: string }
      reply: { name?: string; mobile?: string; address?: string }
    }
    'GET tovmo/member/address/location': {
      ask: Pick<AddressPurpose, 'sid' | 'erranderId'> & { agentid?: Figure }
      reply: { map?: AddressMap }
    }
    /** Makes a place of what no map knows. */
    'GET tovmo/member/address/handAdd': { ask: { address: string }; reply: { address: PlaceRow } }
  }
}

/** The map on which addresses are found. */
export interface AddressMap {
  center?: { location_x?: Figure; location_y?: Figure }
  /** 1 = a place's name belongs to its address. */
  address_name_mode?: Loose
}
