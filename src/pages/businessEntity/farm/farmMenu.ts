/*
 * Defines the entries of two farm menus, one for the work on the farm and one for related
 * services, and what a tap on an entry does. Both lists have the same shape, so `openEntry` serves
 * either of them and decides by `route` alone. The icons are components that the build creates
 * from the `~icons/` paths, so a new entry needs its own import here.
 */
import type { Component } from 'vue'
import type { Route } from '@/app/featurePackage'
import { toast } from '@/app/messages'
import type { QueryInput } from '@/app/pageLink'
import { navigateTo } from '@/app/pageStack'
import { createNewFormData } from '@/components/page/newOrEdit'
import SuppliesIcon from '~icons/tabler/bottle'
import HallIcon from '~icons/tabler/building-store'
import StoreIcon from '~icons/tabler/building-warehouse'
import PriceIcon from '~icons/tabler/chart-line'
import InspectIcon from '~icons/tabler/clipboard-search'
import EndIcon from '~icons/tabler/flag-check'
import TraceIcon from '~icons/tabler/qrcode'
import SalesIcon from '~icons/tabler/receipt'
import SchoolIcon from '~icons/tabler/school'
import PlantIcon from '~icons/tabler/seeding'
import ShopIcon from '~icons/tabler/shopping-cart'
import WorkIcon from '~icons/tabler/shovel-pitchforks'
import HireIcon from '~icons/tabler/user-plus'
import OutputIcon from '~icons/tabler/wheat'

/**
 * An entry needs only a text and an icon, so a feature can be listed before it has a page.
 */
interface MenuEntry {
  text: string
  icon: Component
  /** Without a route, a tap only shows the toast "敬请期待". */
  route?: Route
  /**
   * Goes to the page together with `route`; without a route it is ignored.
   */
  query?: QueryInput
}

/**
 * The list is built once, when the module loads. `createNewFormData()` therefore runs a single
 * time, and each tap on "开始种养" passes the same value.
 */
export const farmActivities: MenuEntry[] = [
  {
    text: '开始种养',
    icon: PlantIcon,
    route: '/pages/businessEntity/farmManage/farmManageMenu/startPlantForm',
    query: { formData: createNewFormData() },
  },
  {
    text: '农事管理',
    icon: WorkIcon,
    route: '/pages/businessEntity/farmManage/farmManageMenu/farmingList',
  },
  {
    text: '产量登记',
    icon: OutputIcon,
    route: '/pages/businessEntity/farmManage/farmManageMenu/outputRegisterList',
  },
  {
    text: '销量登记',
    icon: SalesIcon,
    route: '/pages/businessEntity/farmManage/farmManageMenu/salesList',
  },
  {
    text: '结束种养',
    icon: EndIcon,
    route: '/pages/businessEntity/farmManage/farmManageMenu/endPlantList',
  },
  {
    text: '投入品登记',
    icon: SuppliesIcon,
    route: '/pages/businessEntity/farmManage/farmManageMenu/inputRegisterList',
  },
  {
    text: '农产品库',
    icon: StoreIcon,
    route: '/pages/businessEntity/farmManage/farmManageMenu/productStore',
  },
  {
    text: '巡检管理',
    icon: InspectIcon,
    route: '/pages/businessEntity/farmManage/farmManageMenu/seeCheck',
  },
]

/**
 * "价格行情" and "买农资" have no route yet and lead to the toast; adding a `route` is enough to make
 * them open a page. "员工招聘" passes a query, because its form has to know which kind of request the
 * user is making.
 */
export const farmServices: MenuEntry[] = [
  { text: '农技课堂', icon: SchoolIcon, route: '/pages/PlantingClassroom/home/home' },
  { text: '价格行情', icon: PriceIcon },
  { text: '买农资', icon: ShopIcon },
  { text: '农产品大厅', icon: HallIcon, route: '/pages/farmProductSupplyAndSales/home/index' },
  {
    text: '员工招聘',
    icon: HireIcon,
    route: '/pages/businessEntity/my/laborNeedForm',
    query: { laborType: '找工人', supplyOrDemand: 0 },
  },
  {
    text: '农产品溯源',
    icon: TraceIcon,
    route: '/pages/businessEntity/farmManage/farmManageMenu/traceSourceList',
  },
]

/**
 * An entry without a query passes undefined to `navigateTo`.
 */
export const openEntry = ({ route, query }: MenuEntry) =>
  route ? navigateTo(route, query) : toast('敬请期待')
