/*
 * Checks that a signed-in user is refused when reading, changing or deleting records of others,
 * across the routes of many features. The case tables are built while the module loads: they pick
 * suitable rows from the sample data and put their ids into URLs or bodies. One parameterised test
 * sends these cases as the stranger and expects a permission error, and a second one expects empty
 * lists. The requests go to one shared platform with the full set of features.
 */
import { expect, test } from 'vitest'
import { createToken, personByPhone } from '../core/people'
import { buyingLeads } from '../data/buyingLeadsSamples'
import { clanMembers } from '../data/clanMembers'
import { postComments, posts } from '../data/classroomSamples'
import { entityLoans } from '../data/entityFinanceSamples'
import { plantings } from '../data/farmPlantingsSamples'
import { farmLandRecords } from '../data/farmPlots'
import { farmProducts } from '../data/farmProducts'
import { farmSales } from '../data/farmSales'
import { farmDocuments, harvests, traces } from '../data/farmTracesSamples'
import { farmWork } from '../data/farmWorkSamples'
import { fundRecords } from '../data/fundsSamples'
import { labourPosts } from '../data/labourPostsSamples'
import { pedigrees } from '../data/pedigrees'
import { snapshots } from '../data/snapshots'
import { censusPoints } from '../data/soilCensusSamples'
import { declarations } from '../data/subsidies'
import { tradingLetters } from '../data/tradingLetters'
import { villageCultures, villageSupplies } from '../data/villagePostsSamples'
import { villageResources } from '../data/villageResourcesSamples'
import { createFullPlatform } from './allFeatures'

/**
 * The requests are sent as this person. The entity and the owner below stand for the other side,
 * whose records must stay out of reach.
 */
const stranger = personByPhone('13800000002')!
const entityId = '1760000000000000003'
const ownerId = personByPhone('13800000003')!.userId

/** Returns the id of a record that isn't the stranger's. `field`: id of the owner or of the owner's entity. */
function findForeignId<Row extends { id: string }>(
  rows: Row[],
  field?: keyof Row,
  isMatch: (row: Row) => boolean = () => true,
) {
  // Some columns hold a user id and others an entity id, so either one counts as foreign. Without
  // `field`, the owner isn't compared, and the first row that passes `isMatch` is taken.
  const foreignRow = rows.find(
    (row) => (!field || [entityId, ownerId].includes(String(row[field]))) && isMatch(row),
  )
  // If no row fits, this throws while the tables are built. Unsuitable sample data therefore stops
  // the whole file instead of producing a request with a wrong id.
  return foreignRow!.id
}

const farmPath = '/portal/api/app'
const registerPath = '/portal/api/mh'
/**
 * Also used to find a clan member below, because those rows are chosen by the pedigree they belong
 * to.
 */
const pedigreeId = findForeignId(pedigrees, 'userId')
/**
 * Chosen by its review status alone, so the case relies on the first such post in the samples
 * being someone else's.
 */
const hiddenPostId = findForeignId(posts, undefined, (row) => row.reviewStatus !== 1)

/**
 * `what` completes the name of the test. `call` holds the method and the URL with one space
 * between them, where sendRequest splits it. `body` is the payload, either an object or a list of
 * ids.
 */
type RequestCase = [
  what: string,
  call: `${'GET' | 'POST' | 'PUT' | 'DELETE'} /${string}`,
  body?: object,
]

/**
 * The property, the letter and the snapshot are chosen by a status column as well as by owner,
 * because the refusal under test concerns records that aren't published, public or approved. Cases
 * with `entityId` ask for data of a whole entity instead of a single record.
 */
const readCases: RequestCase[] = [
  ['a product', `GET ${registerPath}/tJyztCp/${findForeignId(farmProducts, 'jyztid')}`],
  [
    'a sale',
    `GET ${farmPath}/tJyztCpSales/getDetailsById?id=${findForeignId(farmSales, 'businessId')}`,
  ],
  ['a work record', `GET ${farmPath}/tJyztFarming/${findForeignId(farmWork, 'jyztId')}`],
  ['a trace', `GET ${farmPath}/tJyztTraceSource/${findForeignId(traces, 'jyztId')}`],
  ['the farm figures', `GET ${farmPath}/tJyztFarm/farmView?businessId=${entityId}`],
  ['the farm plots', `GET ${registerPath}/tJyztTdzy/getListPageByJyztId?businessId=${entityId}`],
  ['the farm documents', `GET ${farmPath}/tJyztDetection/list?jyztId=${entityId}`],
  ['the certification data', `GET ${registerPath}/tJyglJyzt/${entityId}`],
  ['the homepage form', `GET ${registerPath}/tJyglJyzt/businessHomepage?businessId=${entityId}`],
  [
    'an unpublished property',
    `GET /portal/api/tVillageResourse/${findForeignId(villageResources, 'userId', ({ shzt }) => shzt !== '1')}`,
  ],
  [
    'a private letter',
    `GET /portal/api/tJyptTsjy/mh/${findForeignId(tradingLetters, 'userId', ({ sfgk }) => sfgk !== '1')}`,
  ],
  [
    'a snapshot under review',
    'POST /brenu/api/tClapInfo/getClapDetail',
    { clapId: findForeignId(snapshots, 'userId', ({ shzt }) => shzt !== '审核通过') },
  ],
  ['a post under review', `GET /brenu/api/breedingForum/getDetailById/${hiddenPostId}`],
  [
    'a fund',
    `GET /portal/api/tFundSocialInfo/mh/getFundInfoFromMh?id=${findForeignId(fundRecords, 'updateUser')}`,
  ],
  [
    'a declaration form',
    `GET /zzbt/api/tZzbtBtxmBmxx/getForm/${findForeignId(declarations, 'createUser')}`,
  ],
  ['a soil census point', `GET /zzhc/api/sanpuCheck/${findForeignId(censusPoints)}`],
]

/**
 * The bodies hold nothing but the id. The permission error must come even so: a complaint about
 * missing fields would fail the case.
 */
const changeCases: RequestCase[] = [
  ['an entity', `PUT ${registerPath}/tJyglJyzt`, { id: entityId }],
  [
    'a product',
    `PUT ${registerPath}/tJyztCp/updateCp`,
    { id: findForeignId(farmProducts, 'jyztid') },
  ],
  [
    'a buying lead',
    `PUT ${farmPath}/tJyztBuyingLeads`,
    { id: findForeignId(buyingLeads, 'businessId') },
  ],
  ['a pedigree', 'PUT /brenu/api/ftFamily', { id: pedigreeId }],
  ['a snapshot', 'PUT /brenu/api/tClapInfo', { id: findForeignId(snapshots, 'userId') }],
]

/**
 * Some routes take the id in the URL, others a list of ids in the body, here with a single id.
 */
const deletionCases: RequestCase[] = [
  ['land', `DELETE ${registerPath}/tJyztTdzy/${findForeignId(farmLandRecords, 'jyztid')}`],
  ['a planting', `DELETE ${farmPath}/tJyztPlantRecord/${findForeignId(plantings, 'jyztId')}`],
  ['a harvest', `DELETE ${farmPath}/tJyztPlantHarvest/${findForeignId(harvests, 'jyztId')}`],
  [
    'a farm document',
    `DELETE ${farmPath}/tJyztDetection/${findForeignId(farmDocuments, 'jyztId')}`,
  ],
  ['a loan', `DELETE ${registerPath}/tJyztDk`, [findForeignId(entityLoans, 'jyztid')]],
  [
    'a buying lead',
    `DELETE ${farmPath}/tJyztBuyingLeads/${findForeignId(buyingLeads, 'businessId')}`,
  ],
  ['a labour post', `DELETE ${farmPath}/tJyztLwxq/${findForeignId(labourPosts, 'jyztid')}`],
  ['a pedigree', `DELETE /brenu/api/ftFamily/${pedigreeId}`],
  [
    'a clan member',
    `DELETE /brenu/api/ftChildren/${findForeignId(clanMembers, undefined, ({ familyId }) => familyId === pedigreeId)}`,
  ],
  ['a snapshot', 'DELETE /brenu/api/tClapInfo', [findForeignId(snapshots, 'userId')]],
  ['a post', 'DELETE /brenu/api/breedingForum', [findForeignId(posts, 'userId')]],
  ['a comment', 'DELETE /brenu/api/breedingComment', [findForeignId(postComments, 'userId')]],
  [
    'a village offer',
    `DELETE /portal/api/portals/villageSupplies/${findForeignId(villageSupplies, 'userId')}`,
  ],
  ['a village sight', `DELETE /portal/api/villageCulture/${findForeignId(villageCultures)}`],
  ['property', `DELETE /portal/api/tVillageResourse/${findForeignId(villageResources, 'userId')}`],
]

const platform = await createFullPlatform()
const headers = { authorization: `Bearer ${createToken(stranger)}` }

async function sendRequest(methodAndUrl: string, payload?: object) {
  // The cast only satisfies the types of `inject`; at run time `method` holds the real verb. For
  // example, "PUT /brenu/api/ftFamily" is split into "PUT" and "/brenu/api/ftFamily". A URL with a
  // space in it would be cut off there.
  const [method, url] = methodAndUrl.split(' ') as ['GET', string]
  const reply = await platform.inject({ method, url, payload, headers })
  return reply.json<{ code: number; msg: string; data: unknown }>()
}

// The verb in front of each case fills the first gap in the name, as in "a user cannot delete a
// loan without permission". The callback needs neither of the two words and ignores them.
test.each<[string, ...RequestCase]>([
  ...readCases.map((call): [string, ...RequestCase] => ['read', ...call]),
  ...changeCases.map((call): [string, ...RequestCase] => ['change', ...call]),
  ...deletionCases.map((call): [string, ...RequestCase] => ['delete', ...call]),
])('a user cannot %s %s without permission', async (_, __, call, body) => {
  const { code, msg } = await sendRequest(call, body)
  // This is the code in the JSON body, not the HTTP status.
  expect(code).toBe(500)
  // This message proves that the record was found and access to it was denied.
  expect(msg).toContain('权限')
})

// These lists answer without an error and leave out the entity's rows. The total must be 0 too,
// since it would otherwise tell how many rows there are.
test.each([
  ['products', `${registerPath}/tJyztCp/getJyztCpListByJyztId?id=${entityId}`],
  ['products to declare', `/portal/api/portals/tJyztCp/list?businessId=${entityId}`],
  ['farm work', `${farmPath}/tJyztFarming/list?jyztId=${entityId}`],
])('a user without permission gets an empty list of %s', async (_, list) => {
  expect((await sendRequest(`GET ${list}`)).data).toMatchObject({ rows: [], total: 0 })
})
