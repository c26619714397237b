import type { Route } from '@/app/featurePackage'
import type { QueryInput } from '@/app/pageLink'
import { layerNumbers } from '../mapLayers/layerNumbers'

/** Entry in the menu of a village's home page. `id` is part of its picture's file name. */
interface VillageMenuEntry {
  id: number
  text: string
  route: Route
  query: QueryInput
}

/** Returns the menu entries in display order. `xzqh`: region code of the village. */
export const getVillageMenuEntries = (villageId: string, xzqh: string): VillageMenuEntry[] => [
  { id: 1, text: '走进本村', route: '/pages/villageInfo/joinVillage/index', query: { villageId } },
  { id: 2, text: '本村新闻', route: '/pages/villageInfo/villageNews/index', query: { villageId } },
  { id: 3, text: '本村规划', route: '/pages/villageInfo/villagePlan/index', query: { villageId } },
  {
    id: 4,
    text: '经营主体',
    route: '/pages/villageInfo/detailPage/villageBussinessAll',
    query: { id: villageId },
  },
  {
    id: 5,
    text: '本村产品',
    route: '/pages/farmProductSupplyAndSales/home/supplyList',
    query: { xzqh },
  },
  {
    id: 6,
    text: '供需对接',
    route: '/pages/villageInfo/villageSupplyDemand/index',
    query: { villageId },
  },
  {
    id: 7,
    text: '招商引资',
    route: '/pages/villageInfo/villageIntroduction/index',
    query: { villageId },
  },
  {
    id: 8,
    text: '乡村文旅',
    route: '/pages/villageInfo/villageTravel/index',
    query: { villageId },
  },
  {
    id: 13,
    text: '乡村民宿',
    route: '/pages/villageInfo/villageOnePic/mapOnePic',
    query: { villageId, picType: layerNumbers.homestays },
  },
  { id: 9, text: '随手拍', route: '/pages/villageInfo/villageSubPack/index', query: { villageId } },
  {
    id: 10,
    text: '资产资源',
    route: '/pages/villageInfo/villageOnePic/mapOnePic',
    query: { villageId, picType: layerNumbers.assets },
  },
  {
    id: 11,
    text: '产权交易',
    route: '/pages/villageInfo/villageProperty/index',
    query: { villageId },
  },
  {
    id: 12,
    text: '政策文件',
    route: '/pages/villageInfo/villagePolicy/index',
    query: { villageId },
  },
]
