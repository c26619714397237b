import { beforeAll, expect, test } from 'vitest'
import { rejectedWord } from '../core/createReviewer'
import { passTime } from '../core/now'
import { cancelAccount, createAccount, createToken, personByPhone } from '../core/people'
import { createPlatform, type Platform } from '../core/platform'
import { addCertificationRoutes } from './certificationFeature'
import { addEntityPageRoutes } from './entitiesFeature'

const entityPath = '/portal/api/mh/tJyglJyzt'
const certificationForm = { xz: '1', xzqh: '43010800000000', sshy: ['01'], sfzhm: 'card' }

let platform: Platform
beforeAll(async () => {
  platform = await createPlatform([addCertificationRoutes, addEntityPageRoutes])
})

async function call<Data>(
  phone: string,
  method: 'GET' | 'POST' | 'PUT',
  url: string,
  payload = {},
) {
  const headers = { authorization: `Bearer ${createToken(personByPhone(phone)!)}` }
  const reply = await platform.inject({ method, url, headers, payload })
  return reply.json<{ code: number; msg: string; data: Data }>()
}

const certify = (phone: string, change: object) =>
  call(phone, 'POST', `${entityPath}/JyztAuthenticationUpload02`, {
    ...certificationForm,
    ...change,
  })
const isRepeat = async (phone: string, yyzz: string) => {
  const url = `/portal/api/admin/mh/tJyglJyzt/isJyztRepeat?sfzhm=card&yyzz=${yyzz}`
  return (await call<{ isRepeat: boolean }>(phone, 'GET', url)).data.isRepeat
}
const stateOf = async (phone: string) =>
  (await call<{ shzt: string }>(phone, 'GET', '/portal/api/ASystemUser/me')).data.shzt

test('only the owner can submit a rejected entity again; after its approval, the directory lists it in its region', async () => {
  const [farmer, neighbour] = ['13800000001', '13800000006']
  const farm = { jyztmc: '小满家庭农场', yyzz: 'licence' }

  await certify(farmer, { ...farm, kfyh: rejectedWord })
  expect(await stateOf(farmer)).toBe('0')
  expect(await isRepeat(farmer, 'licence')).toBe(true)
  passTime(10)
  expect(await stateOf(farmer)).toBe('2')
  expect(await isRepeat(farmer, 'licence')).toBe(false)
  expect(await certify(neighbour, farm)).toMatchObject({ code: 500, msg: '经营主体信息已存在' })

  await certify(farmer, farm)
  passTime(10)
  expect(await stateOf(farmer)).toBe('1')
  const url = `${entityPath}/getListByXz?jyztmc=${encodeURIComponent(farm.jyztmc)}`
  const directory = await call<{ rows: { regionCode: string }[] }>(neighbour, 'GET', url)
  expect(directory.data.rows).toMatchObject([{ regionCode: certificationForm.xzqh }])
})

test('an entity in a region that the sample data lacks can be approved', async () => {
  const farm = { jyztmc: '远方家庭农场', yyzz: 'distant', xzqh: '11010500000000' }
  await certify('13800000001', farm)
  expect(() => passTime(10)).not.toThrow()
})

test("a farmer can't read or change the certification of another user's entity", async () => {
  const id = '1760000000000000003'
  const [owner, stranger] = ['13800000003', '13800000002']
  expect((await call(stranger, 'PUT', entityPath, { id, kfyh: '别家银行' })).code).toBe(500)
  expect((await call(stranger, 'GET', `${entityPath}/${id}`)).data).toBeNull()
  await call(owner, 'PUT', entityPath, { id, tag: ['有机'] })
  expect((await call(owner, 'GET', `${entityPath}/${id}`)).data).toMatchObject({ tag: '["有机"]' })
})

test('cancelling an account deletes its certification, so a new account can certify the same entity', async () => {
  const phone = '13900000001'
  const farm = { jyztmc: '归田家庭农场', yyzz: 'returned' }
  const certifyAndCount = async () => {
    expect(await certify(phone, farm)).toMatchObject({ code: 200 })
    passTime(10)
    const url = `${entityPath}/getListByXz?jyztmc=${encodeURIComponent(farm.jyztmc)}`
    return (await call<{ total: number }>(phone, 'GET', url)).data.total
  }
  const cancelledAccount = createAccount(phone, 'password')
  expect(await certifyAndCount()).toBe(1)
  cancelAccount(cancelledAccount)
  createAccount(phone, 'password')
  expect(await certifyAndCount()).toBe(1)
})
