import { canEditEntity } from '../core/addEntityRegisterRoutes'
import { addResourceRoutes } from '../core/addResourceRoutes'
import { createListData } from '../core/listing'
import { formatTime } from '../core/now'
import { type Feature, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { type BuyingLead, buyingLeads } from '../data/buyingLeadsSamples'
import { findCollectedRows } from '../data/collects'
import { getDictionary } from '../data/dictionaries'
import { entities } from '../data/entities'
import { findProductClass, getOffers, isOfClass } from '../data/market'
import { getRegionPath, isWithinRegion } from '../data/regionsSamples'

/** Returns a region as display text, and as the values that the form's picker expects. */
function describeRegion(code: string) {
  const [province, city, county] = getRegionPath(code)
  return {
    text: [province, city, county].map((region) => region?.name ?? '').join(''),
    levels: {
      province: province?.name ?? '',
      provinceCode: province?.code ?? '',
      city: city?.name ?? '',
      cityCode: city?.code ?? '',
      country: county?.name ?? '',
      countryCode: county?.code ?? '',
    },
  }
}

function toLeadOutput(lead: BuyingLead) {
  const buyer = entities.find(({ id }) => id === lead.businessId)
  const deliveryRegion = describeRegion(lead.address)
  const originRegion = describeRegion(lead.expectAddress)
  const type = lead.secondClassify || lead.classify
  return {
    ...lead,
    classifyVo: findProductClass(lead.classify)?.label ?? '',
    secondClassifyVo: findProductClass(lead.secondClassify)?.label ?? '',
    addressVo: deliveryRegion.text,
    addressObj: deliveryRegion.levels,
    expectAddressVo: originRegion.text,
    expectAddressObj: originRegion.levels,
    businessName: buyer?.jyztmc ?? '',
    businessPicture: buyer?.image ?? '',
    businessType: getDictionary('经营主体类型').find(({ id }) => id === buyer?.jyztlx)?.label ?? '',
    matchNum: getOffers().filter((product) => isOfClass(product, type)).length,
  }
}

const wantsClass = ({ classify, secondClassify }: BuyingLead, code: string) =>
  classify === code || secondClassify === code

/** Serves buying leads: an entity's own list, and the market's list of what entities want to buy. */
export const addBuyingLeadRoutes: Feature = (platform) => {
  addResourceRoutes<BuyingLead>(platform, {
    rows: buyingLeads,
    owner: { entity: 'businessId' },
    canEdit: (person, { businessId }) => canEditEntity(person, businessId),
    convertInput(input) {
      if (!input.name) throw new RequestError('产品名称必须填写', 206)
      return { ...input, updateTime: formatTime() }
    },
    convertOutput: toLeadOutput,
    list: [
      {
        path: '/portal/api/app/tJyztBuyingLeads/list',
        exactFilters: ['businessId'],
        textFilters: ['name'],
        customFilters: {
          search: ({ name }, text) => name.includes(text),
          type: wantsClass,
          expectAddress: (lead, region) => isWithinRegion(lead.expectAddress, region),
          // Finds similar leads: those with the requested `classify`, except the lead `id`.
          isSelf: ({ id, classify }, _, params) => id !== params.id && classify === params.classify,
        },
      },
      {
        path: '/portal/api/app/tJyztBuyingLeads/getPageBuyingLead',
        customFilters: { classify: wantsClass },
      },
    ],
    detail: '/portal/api/app/tJyztBuyingLeads/:id',
    add: '/portal/api/app/tJyztBuyingLeads',
    update: '/portal/api/app/tJyztBuyingLeads',
    remove: '/portal/api/app/tJyztBuyingLeads/:id',
  })

  platform.get('/portal/api/app/tJyztBuyingLeads/getCollectBuyingLead', (request) => {
    const person = requireUser(request)
    const collectedLeads = findCollectedRows(person.userId, 'buyingLeads', buyingLeads)
    return ok(
      createListData(
        collectedLeads,
        { replyFormat: 'records' },
        readParams(request),
        person,
        toLeadOutput,
      ),
    )
  })
}
