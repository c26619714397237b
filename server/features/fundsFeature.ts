/*
 * Serves fund records, which are either funds or declarations, and the resources and products that
 * declarations name. The shared resource routes list and add records, with convertInput as the
 * check on what comes in and toFundOutput as the form that goes out. The other routes decide
 * access by ownership or by a match: matchesOf calls findFundMatches on the shared `fundRecords`
 * at each check, and findVisibleRecord builds on it.
 */
import { addResourceRoutes, type Resource } from '../core/addResourceRoutes'
import { createListData } from '../core/listing'
import { people, type Person } from '../core/people'
import { type Feature, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { getDictionary } from '../data/dictionaries'
import { parseFoundingDate } from '../data/entityCertifications'
import { farmProducts } from '../data/farmProducts'
import { findFundMatches } from '../data/fundMatches'
import { fundRecords, type SampleFund, storeFundAttachment } from '../data/fundsSamples'
import { findProductClass } from '../data/market'
import { villageResources } from '../data/villageResourcesSamples'
import { getDefaultEntity } from './certificationFeature'

/**
 * Takes codes separated by commas and returns their labels joined in the same way. The labels
 * follow the order of the dictionary, not that of the codes, and a code without an entry is
 * dropped.
 */
const labelsOf = (name: string, codes: string) =>
  getDictionary(name)
    .filter(({ dictCode }) => codes.split(',').includes(dictCode))
    .map(({ label }) => label)
    .join()

/**
 * Empty text becomes null, because Number would turn it into 0, which looks like an entered
 * amount. The text "0" isn't empty and does become 0.
 */
const toNumber = (text: string) => (text ? Number(text) : null)

/**
 * Replaces three texts with numbers and adds labels for the codes. An `applyType` that isn't set
 * is passed on as it is; 1 gives the first label and any other set value the second.
 */
const toFundOutput = (record: SampleFund) => ({
  ...record,
  totalAmount: toNumber(record.totalAmount),
  useDuration: toNumber(record.useDuration),
  returnPercentage: toNumber(record.returnPercentage),
  applyTypeText: record.applyType && (record.applyType === 1 ? '资产资源' : '产品资源'),
  sourceOfFundsText: labelsOf('金融资金来源', record.sourceOfFunds),
  investmentDirectionText: labelsOf('金融资金投向', record.investmentDirection),
  investmentMethodText: labelsOf('金融资金投入方式', record.investmentMethod),
  returnMethodText: labelsOf('金融资金回报方式', record.returnMethod),
})

/** Returns the matches of funds with declarations in which the fund or the declaration belongs to the user. */
const matchesOf = ({ userId }: Person) =>
  findFundMatches(fundRecords).filter(({ fund, declaration }) =>
    [fund, declaration].some(({ updateUser }) => updateUser === userId),
  )

/** Returns a record if it belongs to the user or is matched with one of the user's records; otherwise throws. */
function findVisibleRecord(person: Person, id = '') {
  const record = fundRecords.find((fundRecord) => fundRecord.id === id)
  // A missing record and a refused one have different messages, and the tests of foreign records
  // tell them apart by this.
  if (!record) throw new RequestError('记录不存在或已被删除')
  // Being a function, it searches for matches only when the user doesn't own the record. It
  // compares objects, not ids, so findFundMatches must return the very objects of `fundRecords`
  // and no copies.
  const isMatched = () =>
    matchesOf(person).some(({ fund, declaration }) => fund === record || declaration === record)
  if (record.updateUser !== person.userId && !isMatched())
    throw new RequestError('您没有权限查看该记录')
  return record
}

/**
 * A resource belongs to the user directly and counts only with `shzt` "1". A product below belongs
 * to one of the user's entities, and no status is checked.
 */
const listOwnResources = ({ userId }: Person) =>
  villageResources.filter((one) => one.userId === userId && one.shzt === '1')
const listOwnProducts = ({ entities }: Person) =>
  farmProducts.filter(({ jyztid }) => entities.some(({ id }) => id === jyztid))

/**
 * An empty text or the number 0 counts as missing here, while the text "0" passes.
 */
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

/**
 * Returns the input unchanged or throws at the first failed check: the user's entity, then the
 * required fields, then the right to the declared items.
 */
function convertInput(input: Partial<SampleFund>, person: Person) {
  if (getDefaultEntity(person)?.shzt !== '1') throw new RequestError('请先通过用户认证')
  if (requiredFields.some((field) => !input[field])) throw new RequestError('请填写完整的资金信息')
  // Only a declaration names resources or products, so other records skip this check.
  if (input.operationType === 'Apply') {
    const [ids, ownRecords] =
      input.applyType === 1
        ? [input.resourcesIds, listOwnResources(person)]
        : [input.proIds, listOwnProducts(person)]
    // Without ids, this gives a list with one empty text, which matches no record unless one has
    // an empty id, so the declaration is refused. With an empty list, `every` would be true and
    // the declaration would pass.
    const chosenIds = (ids ?? '').split(',')
    if (!chosenIds.every((id) => ownRecords.some((one) => one.id === id)))
      throw new RequestError('只能用自己的资源或产品申报')
  }
  return input
}

/** Returns the fields of a product that the lists show. `pz` contains the label of its class instead of the code. */
const toProductOutput = ({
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

export const addFundRoutes: Feature = (platform) => {
  storeFundAttachment()
  const path = '/portal/api/tFundSocialInfo'
  // Both add routes below use these options. So convertInput recognises a declaration by
  // `operationType` in the body, not by the path of the request.
  const sharedOptions: Resource<SampleFund> = {
    rows: fundRecords,
    owner: { user: 'updateUser' },
    serverFields: (person) => ({ jyztmc: getDefaultEntity(person)?.jyztmc }),
    convertInput,
    review: {
      pending: { auditStatus: 'Pending' },
      approved: { auditStatus: 'Approved' },
      rejected: { auditStatus: 'Rejected' },
    },
    convertOutput: toFundOutput,
  }
  addResourceRoutes(platform, {
    ...sharedOptions,
    list: {
      path: `${path}/mh/list`,
      visibleTo: 'owner',
      exactFilters: ['auditStatus', 'operationType'],
      customFilters: {
        // The default lets a record without a `fundName` be searched. The other fields must be
        // present, since `includes` is called on each one until a field matches.
        search: ({ id, fundName = '', contactPerson, contactNumber }, text) =>
          [id, fundName, contactPerson, contactNumber].some((field) => field.includes(text)),
      },
    },
    add: [`${path}/releaseCreate`, `${path}/applyCreate`],
  })
  platform.get(`${path}/mh/getFundInfoFromMh`, (request) =>
    ok(toFundOutput(findVisibleRecord(requireUser(request), readParams(request).id))),
  )

  platform.get('/portal/api/fundApplyMatch/mh/pageMatchByPush', (request) => {
    const person = requireUser(request)
    // The ids are repeated at the top level because the filters below refer to them by these
    // names.
    const rows = matchesOf(person).map(({ fund, declaration, matchSize }) => ({
      fundId: fund.id,
      applyId: declaration.id,
      fundInfo: toFundOutput(fund),
      applyInfo: toFundOutput(declaration),
      matchSize,
    }))
    // The rows are already in their output form, so nothing is left to convert.
    const identity = (row: object) => row
    return ok(
      createListData(
        rows,
        { exactFilters: ['fundId', 'applyId'] },
        readParams(request),
        person,
        identity,
      ),
    )
  })

  platform.get(`${path}/getFundApplyProList`, (request) => {
    // Access depends on the fund record alone. The owner of the resources isn't compared, so the
    // matched party can see them too.
    const { resourcesIds = '' } = findVisibleRecord(requireUser(request), readParams(request).id)
    return ok(villageResources.filter(({ id }) => resourcesIds.split(',').includes(id)))
  })
  platform.get('/portal/api/portals/tJyztCp/getCpListById', (request) => {
    const person = requireUser(request)
    // `id` names the fund record, not a product, so it is kept out of the parameters for the list.
    const { id, ...listParams } = readParams(request)
    const { proIds = '' } = findVisibleRecord(person, id)
    const rows = farmProducts.filter((product) => proIds.split(',').includes(product.id))
    return ok(createListData(rows, { replyFormat: 'records' }, listParams, person, toProductOutput))
  })
  platform.get('/portal/api/portals/tJyztCp/list', (request) => {
    const person = requireUser(request)
    const { businessId, ...listParams } = readParams(request)
    // Starts from the user's own products, so the id of a foreign entity gives an empty list
    // instead of an error.
    const rows = listOwnProducts(person).filter(({ jyztid }) => jyztid === businessId)
    return ok(createListData(rows, {}, listParams, person, toProductOutput))
  })

  platform.get('/portal/api/mh/tJyglJyzt/getJyztDetail', (request) => {
    const person = requireUser(request)
    const { yhid } = readParams(request)
    const isMatched = () =>
      matchesOf(person).some(({ fund, declaration }) =>
        [fund, declaration].some(({ updateUser }) => updateUser === yhid),
      )
    const entity = getDefaultEntity(people.find(({ userId }) => userId === yhid))
    // A user without an entity and a user outside any match lead to the same message. Asking for
    // one's own `yhid` needs no match.
    if (!entity || (yhid !== person.userId && !isMatched()))
      throw new RequestError('经营主体不存在或无权查看')
    // Omits identity card and bank account: other users see this.
    const { jyztmc, xz, yyzz, fddbr, sshy, createdate, xzqhText, addr, tag, jyfw } = entity
    // Without a `createdate`, the expression stops there, so the time is never added to a missing
    // date.
    const foundedAt = createdate && `${parseFoundingDate(createdate)} 00:00:00`
    return ok({ jyztmc, xz, yyzz, fddbr, sshy, xzqhText, addr, tag, jyfw, createdate: foundedAt })
  })
}
