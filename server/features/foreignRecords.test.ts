import { expect, test } from 'vitest'
import { newToken, personByPhone } from '../core/people'
import { buyingLeads } from '../data/buyingLeadsSamples'
import { clanMembers } from '../data/clanMembers'
import { postComments, posts } from '../data/classroomSamples'
import { loans } from '../data/entityFinanceSamples'
import { plantings } from '../data/farmPlantingsSamples'
import { farmLand } from '../data/farmPlots'
import { farmProducts } from '../data/farmProducts'
import { farmSales } from '../data/farmSales'
import { detections, harvests, traces } from '../data/farmTracesSamples'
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

const stranger = personByPhone('13800000002')!
const entityId = '1760000000000000003'
const ownerId = personByPhone('13800000003')!.userId

/** Returns the id of another user's record that `stranger` has no access to. */
function findForeignId<Row extends { id: string }>(
  rows: Row[],
  field?: keyof Row,
  fits: (row: Row) => boolean = () => true,
) {
  const found = rows.find(
    (row) => (!field || [entityId, ownerId].includes(String(row[field]))) && fits(row),
  )
  return found!.id
}

const farmPath = '/portal/api/app'
const registerPath = '/portal/api/mh'
const pedigreeId = findForeignId(pedigrees, 'userId')
const hiddenPostId = findForeignId(posts, undefined, (row) => row.reviewStatus !== 1)

type Call = [what: string, call: `${'GET' | 'POST' | 'PUT' | 'DELETE'} /${string}`, body?: object]

const reads: Call[] = [
  ['a product', `GET ${registerPath}/tJyztCp/${findForeignId(farmProducts, 'jyztid')}`],
  [
    'a sale',
    `GET ${farmPath}/tJyztCpSales/getDetailsById?id=${findForeignId(farmSales, 'businessId')}`,
  ],
  ['work on a farm', `GET ${farmPath}/tJyztFarming/${findForeignId(farmWork, 'jyztId')}`],
  [
    'what a trace is made from',
    `GET ${farmPath}/tJyztTraceSource/${findForeignId(traces, 'jyztId')}`,
  ],
  ['figures of a farm', `GET ${farmPath}/tJyztFarm/farmView?businessId=${entityId}`],
  [
    'the plots of a farm',
    `GET ${registerPath}/tJyztTdzy/getListPageByJyztId?businessId=${entityId}`,
  ],
  ['the papers of a farm', `GET ${farmPath}/tJyztDetection/list?jyztId=${entityId}`],
  ['what an entity was certified with', `GET ${registerPath}/tJyglJyzt/${entityId}`],
  ['a homepage to edit', `GET ${registerPath}/tJyglJyzt/businessHomepage?businessId=${entityId}`],
  [
    'property that is not published',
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
    'a declaration’s form',
    `GET /zzbt/api/tZzbtBtxmBmxx/getForm/${findForeignId(declarations, 'createUser')}`,
  ],
  ['a point of the soil census', `GET /zzhc/api/sanpuCheck/${findForeignId(censusPoints)}`],
]

const changes: Call[] = [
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

const deletions: Call[] = [
  ['land', `DELETE ${registerPath}/tJyztTdzy/${findForeignId(farmLand, 'jyztid')}`],
  ['a planting', `DELETE ${farmPath}/tJyztPlantRecord/${findForeignId(plantings, 'jyztId')}`],
  ['a harvest', `DELETE ${farmPath}/tJyztPlantHarvest/${findForeignId(harvests, 'jyztId')}`],
  ['a paper', `DELETE ${farmPath}/tJyztDetection/${findForeignId(detections, 'jyztId')}`],
  ['a loan', `DELETE ${registerPath}/tJyztDk`, [findForeignId(loans, 'jyztid')]],
  [
    'a buying lead',
    `DELETE ${farmPath}/tJyztBuyingLeads/${findForeignId(buyingLeads, 'businessId')}`,
  ],
  ['a labour post', `DELETE ${farmPath}/tJyztLwxq/${findForeignId(labourPosts, 'jyztid')}`],
  ['a pedigree', `DELETE /brenu/api/ftFamily/${pedigreeId}`],
  [
    'somebody of a clan',
    `DELETE /brenu/api/ftChildren/${findForeignId(clanMembers, undefined, ({ familyId }) => familyId === pedigreeId)}`,
  ],
  ['a snapshot', 'DELETE /brenu/api/tClapInfo', [findForeignId(snapshots, 'userId')]],
  ['a post', 'DELETE /brenu/api/breedingForum', [findForeignId(posts, 'userId')]],
  ['a comment', 'DELETE /brenu/api/breedingComment', [findForeignId(postComments, 'userId')]],
  [
    'an offer in a village',
    `DELETE /portal/api/portals/villageSupplies/${findForeignId(villageSupplies, 'userId')}`,
  ],
  ['a sight of a village', `DELETE /portal/api/villageCulture/${findForeignId(villageCultures)}`],
  ['property', `DELETE /portal/api/tVillageResourse/${findForeignId(villageResources, 'userId')}`],
]

const platform = await createFullPlatform()
const headers = { authorization: `Bearer ${newToken(stranger)}` }

async function sendRequest(call: string, payload?: object) {
  const [method, url] = call.split(' ') as ['GET', string]
  const reply = await platform.inject({ method, url, payload, headers })
  return reply.json<{ code: number; msg: string; data: unknown }>()
}

test.each<[string, ...Call]>([
  ...reads.map((call): [string, ...Call] => ['reads', ...call]),
  ...changes.map((call): [string, ...Call] => ['changes', ...call]),
  ...deletions.map((call): [string, ...Call] => ['deletes', ...call]),
])('denies access to a user who %s %s of another user', async (_, __, call, body) => {
  const { code, msg } = await sendRequest(call, body)
  expect(code).toBe(500)
  // This message proves that the record was found and access to it was denied.
  expect(msg).toContain('权限')
})

test.each([
  ['products', `${registerPath}/tJyztCp/getJyztCpListByJyztId?id=${entityId}`],
  ['products to declare', `/portal/api/portals/tJyztCp/list?businessId=${entityId}`],
  ['farm work', `${farmPath}/tJyztFarming/list?jyztId=${entityId}`],
])('the list of %s is empty for another user', async (_, list) => {
  expect((await sendRequest(`GET ${list}`)).data).toMatchObject({ rows: [], total: 0 })
})
