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
import { wholePlatform } from './allFeatures'

const stranger = personByPhone('13800000002')!
const entity = '1760000000000000003'
const owner = personByPhone('13800000003')!.userId

/** Returns the id of another user's record that `stranger` has no access to. */
function foreign<Row extends { id: string }>(
  rows: Row[],
  field?: keyof Row,
  fits: (row: Row) => boolean = () => true,
) {
  const found = rows.find(
    (row) => (!field || [entity, owner].includes(String(row[field]))) && fits(row),
  )
  return found!.id
}

const farm = '/portal/api/app'
const register = '/portal/api/mh'
const pedigree = foreign(pedigrees, 'userId')
const hiddenPost = foreign(posts, undefined, (row) => row.reviewStatus !== 1)

type Call = [what: string, call: `${'GET' | 'POST' | 'PUT' | 'DELETE'} /${string}`, body?: object]

const reads: Call[] = [
  ['a product', `GET ${register}/tJyztCp/${foreign(farmProducts, 'jyztid')}`],
  ['a sale', `GET ${farm}/tJyztCpSales/getDetailsById?id=${foreign(farmSales, 'businessId')}`],
  ['work on a farm', `GET ${farm}/tJyztFarming/${foreign(farmWork, 'jyztId')}`],
  ['what a trace is made from', `GET ${farm}/tJyztTraceSource/${foreign(traces, 'jyztId')}`],
  ['figures of a farm', `GET ${farm}/tJyztFarm/farmView?businessId=${entity}`],
  ['the plots of a farm', `GET ${register}/tJyztTdzy/getListPageByJyztId?businessId=${entity}`],
  ['the papers of a farm', `GET ${farm}/tJyztDetection/list?jyztId=${entity}`],
  ['what an entity was certified with', `GET ${register}/tJyglJyzt/${entity}`],
  ['a homepage to edit', `GET ${register}/tJyglJyzt/businessHomepage?businessId=${entity}`],
  [
    'property that is not published',
    `GET /portal/api/tVillageResourse/${foreign(villageResources, 'userId', ({ shzt }) => shzt !== '1')}`,
  ],
  [
    'a private letter',
    `GET /portal/api/tJyptTsjy/mh/${foreign(tradingLetters, 'userId', ({ sfgk }) => sfgk !== '1')}`,
  ],
  [
    'a snapshot under review',
    'POST /brenu/api/tClapInfo/getClapDetail',
    { clapId: foreign(snapshots, 'userId', ({ shzt }) => shzt !== '审核通过') },
  ],
  ['a post under review', `GET /brenu/api/breedingForum/getDetailById/${hiddenPost}`],
  [
    'a fund',
    `GET /portal/api/tFundSocialInfo/mh/getFundInfoFromMh?id=${foreign(fundRecords, 'updateUser')}`,
  ],
  [
    'a declaration’s form',
    `GET /zzbt/api/tZzbtBtxmBmxx/getForm/${foreign(declarations, 'createUser')}`,
  ],
  ['a point of the soil census', `GET /zzhc/api/sanpuCheck/${foreign(censusPoints)}`],
]

const changes: Call[] = [
  ['an entity', `PUT ${register}/tJyglJyzt`, { id: entity }],
  ['a product', `PUT ${register}/tJyztCp/updateCp`, { id: foreign(farmProducts, 'jyztid') }],
  ['a buying lead', `PUT ${farm}/tJyztBuyingLeads`, { id: foreign(buyingLeads, 'businessId') }],
  ['a pedigree', 'PUT /brenu/api/ftFamily', { id: pedigree }],
  ['a snapshot', 'PUT /brenu/api/tClapInfo', { id: foreign(snapshots, 'userId') }],
]

const deletions: Call[] = [
  ['land', `DELETE ${register}/tJyztTdzy/${foreign(farmLand, 'jyztid')}`],
  ['a planting', `DELETE ${farm}/tJyztPlantRecord/${foreign(plantings, 'jyztId')}`],
  ['a harvest', `DELETE ${farm}/tJyztPlantHarvest/${foreign(harvests, 'jyztId')}`],
  ['a paper', `DELETE ${farm}/tJyztDetection/${foreign(detections, 'jyztId')}`],
  ['a loan', `DELETE ${register}/tJyztDk`, [foreign(loans, 'jyztid')]],
  ['a buying lead', `DELETE ${farm}/tJyztBuyingLeads/${foreign(buyingLeads, 'businessId')}`],
  ['a labour post', `DELETE ${farm}/tJyztLwxq/${foreign(labourPosts, 'jyztid')}`],
  ['a pedigree', `DELETE /brenu/api/ftFamily/${pedigree}`],
  [
    'somebody of a clan',
    `DELETE /brenu/api/ftChildren/${foreign(clanMembers, undefined, ({ familyId }) => familyId === pedigree)}`,
  ],
  ['a snapshot', 'DELETE /brenu/api/tClapInfo', [foreign(snapshots, 'userId')]],
  ['a post', 'DELETE /brenu/api/breedingForum', [foreign(posts, 'userId')]],
  ['a comment', 'DELETE /brenu/api/breedingComment', [foreign(postComments, 'userId')]],
  [
    'an offer in a village',
    `DELETE /portal/api/portals/villageSupplies/${foreign(villageSupplies, 'userId')}`,
  ],
  ['a sight of a village', `DELETE /portal/api/villageCulture/${foreign(villageCultures)}`],
  ['property', `DELETE /portal/api/tVillageResourse/${foreign(villageResources, 'userId')}`],
]

const platform = await wholePlatform()
const headers = { authorization: `Bearer ${newToken(stranger)}` }

async function answer(call: string, payload?: object) {
  const [method, url] = call.split(' ') as ['GET', string]
  const reply = await platform.inject({ method, url, payload, headers })
  return reply.json<{ code: number; msg: string; data: unknown }>()
}

test.each<[string, ...Call]>([
  ...reads.map((call): [string, ...Call] => ['reads', ...call]),
  ...changes.map((call): [string, ...Call] => ['changes', ...call]),
  ...deletions.map((call): [string, ...Call] => ['deletes', ...call]),
])('nobody %s %s of somebody else', async (_, __, call, body) => {
  const { code, msg } = await answer(call, body)
  expect(code).toBe(500)
  // This message proves that the record was found and access to it was denied.
  expect(msg).toContain('权限')
})

test.each([
  ['products', `${register}/tJyztCp/getJyztCpListByJyztId?id=${entity}`],
  ['products to declare', `/portal/api/portals/tJyztCp/list?businessId=${entity}`],
  ['farm work', `${farm}/tJyztFarming/list?jyztId=${entity}`],
])('the list of %s is empty for a stranger', async (_, list) => {
  expect((await answer(`GET ${list}`)).data).toMatchObject({ rows: [], total: 0 })
})
