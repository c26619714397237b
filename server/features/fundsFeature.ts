import { addResourceRoutes, type Resource } from '../core/addResourceRoutes'
import { answerList } from '../core/listing'
import { people, type Person } from '../core/people'
import { type Feature, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { dictionary } from '../data/dictionaries'
import { farmProducts } from '../data/farmProducts'
import { fundMatches } from '../data/fundMatches'
import { fundRecords, type SampleFund, storeFundAttachment } from '../data/fundsSamples'
import { findProductClass } from '../data/market'
import { parseFoundingDate } from '../data/registrations'
import { villageResources } from '../data/villageResourcesSamples'
import { certifiedEntity } from './certificationFeature'

const labelsOf = (name: string, codes: string) =>
  dictionary(name)
    .filter(({ dictCode }) => codes.split(',').includes(dictCode))
    .map(({ label }) => label)
    .join()

const numberOf = (text: string) => (text ? Number(text) : null)

const showFund = (record: SampleFund) => ({
  ...record,
  totalAmount: numberOf(record.totalAmount),
  useDuration: numberOf(record.useDuration),
  returnPercentage: numberOf(record.returnPercentage),
  applyTypeText: record.applyType && (record.applyType === 1 ? '资产资源' : '产品资源'),
  sourceOfFundsText: labelsOf('金融资金来源', record.sourceOfFunds),
  investmentDirectionText: labelsOf('金融资金投向', record.investmentDirection),
  investmentMethodText: labelsOf('金融资金投入方式', record.investmentMethod),
  returnMethodText: labelsOf('金融资金回报方式', record.returnMethod),
})

/** Matches with a fund or declaration of this user. */
const matchesOf = ({ userId }: Person) =>
  fundMatches(fundRecords).filter(({ fund, declaration }) =>
    [fund, declaration].some(({ updateUser }) => updateUser === userId),
  )

/** Returns a record if it is the user's own or matched with one. */
function findVisibleRecord(person: Person, id = '') {
  const record = fundRecords.find((one) => one.id === id)
  if (!record) throw new RequestError('记录不存在或已被删除')
  const isMatched = () =>
    matchesOf(person).some(({ fund, declaration }) => fund === record || declaration === record)
  if (record.updateUser !== person.userId && !isMatched())
    throw new RequestError('您没有权限查看该记录')
  return record
}

const ownResources = ({ userId }: Person) =>
  villageResources.filter((one) => one.userId === userId && one.shzt === '1')
const ownProducts = ({ entities }: Person) =>
  farmProducts.filter(({ jyztid }) => entities.some(({ id }) => id === jyztid))

const requiredFields = [
  'totalAmount',
  'sourceOfFunds',
  'investmentDirection',
  'investmentMethod',
  'returnMethod',
  'returnPercentage',
  'fundDescription',
  'contactPerson',
  'contactNumber',
  'contactAddress',
] as const

function convertInput(sent: Partial<SampleFund>, person: Person) {
  if (certifiedEntity(person)?.shzt !== '1') throw new RequestError('请先通过用户认证')
  if (requiredFields.some((field) => !sent[field])) throw new RequestError('请填写完整的资金信息')
  if (sent.operationType === 'Apply') {
    const [ids, ownRecords] =
      sent.applyType === 1
        ? [sent.resourcesIds, ownResources(person)]
        : [sent.proIds, ownProducts(person)]
    const chosenIds = (ids ?? '').split(',')
    if (!chosenIds.every((id) => ownRecords.some((one) => one.id === id)))
      throw new RequestError('只能用自己的资源或产品申报')
  }
  return sent
}

/** A product with its class as a label. */
const showProduct = ({
  id,
  mc,
  surplusProduction,
  cpjg,
  cldw,
  xsfs,
  pz,
}: (typeof farmProducts)[0]) => ({
  id,
  mc,
  surplusProduction,
  cpjg,
  cldw,
  xsfs,
  pz: findProductClass(pz)?.label ?? '',
})

export const socialFunds: Feature = (platform) => {
  storeFundAttachment()
  const path = '/portal/api/tFundSocialInfo'
  const sharedOptions: Resource<SampleFund> = {
    rows: fundRecords,
    owner: { user: 'updateUser' },
    serverFields: (person) => ({ jyztmc: certifiedEntity(person)?.jyztmc }),
    convertInput,
    review: {
      waiting: { auditStatus: 'Pending' },
      passed: { auditStatus: 'Approved' },
      refused: { auditStatus: 'Rejected' },
    },
    show: showFund,
  }
  addResourceRoutes(platform, {
    ...sharedOptions,
    list: {
      path: `${path}/mh/list`,
      visibleTo: 'owner',
      exactFilters: ['auditStatus', 'operationType'],
      customFilters: {
        search: ({ id, fundName = '', contactPerson, contactNumber }, text) =>
          [id, fundName, contactPerson, contactNumber].some((field) => field.includes(text)),
      },
    },
    add: [`${path}/releaseCreate`, `${path}/applyCreate`],
  })
  platform.get(`${path}/mh/getFundInfoFromMh`, (request) =>
    ok(showFund(findVisibleRecord(requireUser(request), readParams(request).id))),
  )

  platform.get('/portal/api/fundApplyMatch/mh/pageMatchByPush', (request) => {
    const person = requireUser(request)
    const rows = matchesOf(person).map(({ fund, declaration, matchSize }) => ({
      fundId: fund.id,
      applyId: declaration.id,
      fundInfo: showFund(fund),
      applyInfo: showFund(declaration),
      matchSize,
    }))
    const show = (row: object) => row
    return ok(
      answerList(rows, { exactFilters: ['fundId', 'applyId'] }, readParams(request), person, show),
    )
  })

  platform.get(`${path}/getFundApplyProList`, (request) => {
    const { resourcesIds = '' } = findVisibleRecord(requireUser(request), readParams(request).id)
    return ok(villageResources.filter(({ id }) => resourcesIds.split(',').includes(id)))
  })
  platform.get('/portal/api/portals/tJyztCp/getCpListById', (request) => {
    const person = requireUser(request)
    const { id, ...page } = readParams(request)
    const { proIds = '' } = findVisibleRecord(person, id)
    const rows = farmProducts.filter((product) => proIds.split(',').includes(product.id))
    return ok(answerList(rows, { replyFormat: 'records' }, page, person, showProduct))
  })
  platform.get('/portal/api/portals/tJyztCp/list', (request) => {
    const person = requireUser(request)
    const { businessId, ...page } = readParams(request)
    const rows = ownProducts(person).filter(({ jyztid }) => jyztid === businessId)
    return ok(answerList(rows, {}, page, person, showProduct))
  })

  platform.get('/portal/api/mh/tJyglJyzt/getJyztDetail', (request) => {
    const person = requireUser(request)
    const { yhid } = readParams(request)
    const isMatched = () =>
      matchesOf(person).some(({ fund, declaration }) =>
        [fund, declaration].some(({ updateUser }) => updateUser === yhid),
      )
    const entity = certifiedEntity(people.find(({ userId }) => userId === yhid))
    if (!entity || (yhid !== person.userId && !isMatched()))
      throw new RequestError('经营主体不存在或无权查看')
    // Omits identity card and bank account: other users see this.
    const { jyztmc, xz, yyzz, fddbr, sshy, createdate, xzqhText, addr, tag, jyfw } = entity
    const foundedAt = createdate && `${parseFoundingDate(createdate)} 00:00:00`
    return ok({ jyztmc, xz, yyzz, fddbr, sshy, xzqhText, addr, tag, jyfw, createdate: foundedAt })
  })
}
