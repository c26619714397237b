import type { Component } from 'vue'
import type { Route } from '@/app/featurePackage'
import type { Tone } from '@/components/cards/stateLook'
import MaterialIcon from '~icons/tabler/bottle'
import LoanIcon from '~icons/tabler/building-bank'
import EntityIcon from '~icons/tabler/building-store'
import AssetIcon from '~icons/tabler/building-warehouse'
import SubsidyIcon from '~icons/tabler/gift'
import OutsideIcon from '~icons/tabler/heart-handshake'
import WorkIcon from '~icons/tabler/id-badge-2'
import LandIcon from '~icons/tabler/map-2'
import ProductIcon from '~icons/tabler/package'
import SalesIcon from '~icons/tabler/receipt'
import ServiceIcon from '~icons/tabler/school'
import InsuranceIcon from '~icons/tabler/shield-check'
import PurchaseIcon from '~icons/tabler/shopping-cart'
import MachineIcon from '~icons/tabler/tractor'
import NeedIcon from '~icons/tabler/truck-delivery'
import MemberIcon from '~icons/tabler/users-group'

interface Entry {
  text: string
  icon: Component
  route: Route
  query?: { type: number }
}

interface Group {
  title: string
  tone: Tone
  entries: Entry[]
}

/** Menu of an entity's registers. The pages that it opens read the current entity's id from the store. */
export const registerMenu: Group[] = [
  {
    title: '经营主体信息',
    tone: 'good',
    entries: [
      {
        text: '经营主体',
        icon: EntityIcon,
        route: '/pages/businessEntity/my/businessEntityInfo',
        query: { type: 2 },
      },
      { text: '技术服务', icon: ServiceIcon, route: '/pages/businessEntity/my/services' },
      { text: '企业成员', icon: MemberIcon, route: '/pages/businessEntity/my/memberInfo' },
      { text: '对外服务', icon: OutsideIcon, route: '/pages/businessEntity/my/externalServices' },
      { text: '产品信息', icon: ProductIcon, route: '/pages/businessEntity/my/productInfo' },
    ],
  },
  {
    title: '生产经营信息',
    tone: 'waiting',
    entries: [
      { text: '土地资源', icon: LandIcon, route: '/pages/businessEntity/my/landInfo' },
      {
        text: '生产物资',
        icon: MaterialIcon,
        route: '/pages/businessEntity/my/productionMaterials',
      },
      { text: '农机信息', icon: MachineIcon, route: '/pages/businessEntity/my/machineryInfo' },
      { text: '固定资产', icon: AssetIcon, route: '/pages/businessEntity/my/fixedAsset' },
      { text: '销售情况', icon: SalesIcon, route: '/pages/businessEntity/my/sales' },
      { text: '劳务管理', icon: WorkIcon, route: '/pages/businessEntity/my/laborNeed' },
      { text: '物资管理', icon: NeedIcon, route: '/pages/businessEntity/my/materialNeeds' },
      { text: '采购需求', icon: PurchaseIcon, route: '/pages/businessEntity/my/procurementNeed' },
    ],
  },
  {
    title: '财务信息',
    tone: 'active',
    entries: [
      { text: '保险信息', icon: InsuranceIcon, route: '/pages/businessEntity/my/insuranceInfo' },
      { text: '补助信息', icon: SubsidyIcon, route: '/pages/businessEntity/my/grantInfo' },
      { text: '贷款信息', icon: LoanIcon, route: '/pages/businessEntity/my/loanInfo' },
    ],
  },
]
