import type { SceneAddress } from '../../src/records/scene-address'

/** Operators print codes that name a room or a table, so that whoever scans one need not type the address. */
const scenes: SceneAddress[] = [
  {
    id: 1,
    status: 1,
    title: '栗城人民医院住院部',
    address: '栗城人民医院',
    number: '3 号楼 8 层',
    mobile: '',
    location_x: 30.2302,
    location_y: 120.212,
  },
  {
    id: 2,
    status: 1,
    title: '老码头创意园访客',
    address: '老码头创意园',
    number: '',
    mobile: '',
    location_x: 30.2018,
    location_y: 120.1775,
  },
]

export const sceneAddressOf = (id?: string): SceneAddress | undefined => scenes.find((scene) => scene.id === Number(id))
