import { mayKeep } from '../core/entityRegister'
import { answerList } from '../core/listing'
import { stamp } from '../core/now'
import { type Feature, loggedIn, textsOf } from '../core/platform'
import { ok, Refusal } from '../core/reply'
import { resource } from '../core/resource'
import { type BuyingLead, buyingLeads } from '../data/buyingLeadsSamples'
import { collectedBy } from '../data/collects'
import { dictionary } from '../data/dictionaries'
import { entities } from '../data/entities'
import { forSale, isOfClass, productClass } from '../data/market'
import { isWithinRegion, regionPath } from '../data/regionsSamples'

/** Returns a region as display text, and as the values that the form's picker expects. */
function place(code: string) {
  const [province, city, county] = regionPath(code)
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

function show(lead: BuyingLead) {
  const buyer = entities.find(({ id }) => id === lead.businessId)
  const to = place(lead.address)
  const from = place(lead.expectAddress)
  const type = lead.secondClassify || lead.classify
  return {
    ...lead,
    classifyVo: productClass(lead.classify)?.label ?? '',
    secondClassifyVo: productClass(lead.secondClassify)?.label ?? '',
    addressVo: to.text,
    addressObj: to.levels,
    expectAddressVo: from.text,
    expectAddressObj: from.levels,
    businessName: buyer?.jyztmc ?? '',
    businessPicture: buyer?.image ?? '',
    businessType: dictionary('经营主体类型').find(({ id }) => id === buyer?.jyztlx)?.label ?? '',
    matchNum: forSale().filter((product) => isOfClass(product, type)).length,
  }
}

const wants = ({ classify, secondClassify }: BuyingLead, code: string) =>
  classify === code || secondClassify === code

/** Serves buying leads: an entity's own list, and the market's list of what entities want to buy. */
export const leadsOfBuyers: Feature = (platform) => {
  resource<BuyingLead>(platform, {
    rows: buyingLeads,
    owner: { entity: 'businessId' },
    editor: (person, { businessId }) => mayKeep(person, businessId),
    take(sent, person) {
      if (sent.businessId && !mayKeep(person, sent.businessId))
        throw new Refusal('您没有权限修改该经营主体的信息')
      if (!sent.name) throw new Refusal('产品名称必须填写', 206)
      return { ...sent, updateTime: stamp() }
    },
    show,
    list: [
      {
        path: '/portal/api/app/tJyztBuyingLeads/list',
        equals: ['businessId'],
        contains: ['name'],
        where: {
          search: ({ name }, text) => name.includes(text),
          type: wants,
          expectAddress: (lead, region) => isWithinRegion(lead.expectAddress, region),
          // Similar leads, without the one on screen.
          isSelf: ({ id, classify }, _, given) => id !== given.id && classify === given.classify,
        },
      },
      {
        path: '/portal/api/app/tJyztBuyingLeads/getPageBuyingLead',
        where: { classify: wants },
      },
    ],
    detail: '/portal/api/app/tJyztBuyingLeads/:id',
    add: '/portal/api/app/tJyztBuyingLeads',
    update: '/portal/api/app/tJyztBuyingLeads',
    remove: '/portal/api/app/tJyztBuyingLeads/:id',
  })

  platform.get('/portal/api/app/tJyztBuyingLeads/getCollectBuyingLead', (request) => {
    const person = loggedIn(request)
    const found = collectedBy(person.userId, 'buyingLeads', buyingLeads)
    return ok(answerList(found, { reply: 'records' }, textsOf(request), person, show))
  })
}
