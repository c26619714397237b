import { imageUrl } from '../../../media/imageUrl'

const fileNames: Partial<Record<string, string>> = {
  地方特产: 'icon_01_dftc',
  地名标志: 'icon_02_dfbz',
  古树民俗: 'icon_03_gsms',
  基层组织: 'icon_04_jczz',
  集市作坊: 'icon_05_jszf',
  经营主体: 'icon_06_jyzt',
  旅游景点: 'icon_07_lyjd',
  民间传说: 'icon_08_mjcs',
  名胜古迹: 'icon_09_msgj',
  森林草原: 'icon_10_slcy',
  水库湖河: 'icon_11_skhh',
  乡村体验: 'icon_12_xcty',
  学校: 'icon_13_xx',
  养老机构: 'icon_14_yljg',
  主要农产品: 'icon_15_zyncp',
  中餐厅: 'icon_16_zct',
  乡村住宿: 'icon_17_xcss',
  乡村美食: 'iocn_meishi',
}

/** Width and height in px. */
export const pinSize: [number, number] = [38, 48]

/** Returns the URL of the pin for a kind of place; undefined for kinds that maps don't show. */
export function getPinPicture(kind: string) {
  const file = fileNames[kind]
  return file && imageUrl(`project-plenta/imgs/mobileIcons/${file}.png`)
}

/** URL of the pin for a place without a kind. */
export const defaultPinPicture = imageUrl('project-plenta/imgs/location_icon_v3.png')
