import { expect, test } from 'vitest'
import { passTime } from '../core/now'
import { newToken, personByPhone } from '../core/people'
import { createPlatform } from '../core/platform'
import { refusedWord } from '../core/reviewer'
import { registrations } from '../data/registrations'
import { plantingSubsidies } from './subsidiesFeature'

const [farmer, neighbour] = ['13800000002', '13800000003']
const platform = await createPlatform([plantingSubsidies])

async function ask<Data>(phone: string, path: string, payload?: object) {
  const reply = await platform.inject({
    method: payload ? 'POST' : 'GET',
    url: `/zzbt/api/${path}`,
    headers: { authorization: `Bearer ${newToken(personByPhone(phone)!)}` },
    payload,
  })
  const isFile = reply.headers['content-type'] === 'application/pdf'
  return isFile
    ? { code: 200, msg: 'file', data: null as Data }
    : reply.json<{ code: number; msg: string; data: Data }>()
}

interface Plot {
  dkbm: string
  dkmj: number
  isUseFlag: number | null
}

test('free plots are declared once, are paid, and their form is for their farmer alone', async () => {
  const { name: jyztmc, sfzhm, xzqh } = registrations[0]!
  const holder = { jyztmc, sfzhm, xzqh }
  const { data: found } = await ask<{ rows: { id: string }[] }>(farmer, 'tZzbtBtxm/list?sjzt=0')
  const plotsNow = async () =>
    (await ask<Plot[]>(farmer, `dkgl/getDkByYjztmcAndShzdm?${String(new URLSearchParams(holder))}`))
      .data
  const plots = await plotsNow()
  const free = plots.find(({ isUseFlag }) => !isUseFlag)!
  const declare = (plot: Plot, zzmj: number, bzxx = '') =>
    ask<{ id: string; spzt: string }>(farmer, 'tZzbtBtxmBmxx', {
      ...holder,
      lxdh: farmer,
      bzxx,
      xmid: found.rows[0]!.id,
      brclUrl: '/signature.png',
      dkList: [{ ...plot, zzmj, fileUrl: '/far.jpg,/near.jpg' }],
    })

  expect(
    await declare(
      plots.find(({ isUseFlag }) => isUseFlag)!,
      1,
    ),
  ).toMatchObject({ code: 500 })
  expect(await declare(free, free.dkmj + 1)).toMatchObject({ msg: '种植面积有误' })
  await declare(free, 1, refusedWord)
  passTime(10)
  const { data: declared } = await declare(free, 1)
  expect(declared.spzt).toBe('0')
  expect((await declare(free, 1)).msg).toContain('您已申请')
  expect((await plotsNow()).find(({ dkbm }) => dkbm === free.dkbm)?.isUseFlag).toBe(1)

  passTime(10)
  const record = `tZzbtBtxmBmxx/${declared.id}`
  expect((await ask(farmer, record)).data).toMatchObject({ spzt: '10', sfzhm })
  expect((await ask<{ sfzhm: string }>(neighbour, record)).data.sfzhm).toContain('****')
  const form = `tZzbtBtxmBmxx/getForm/${declared.id}`
  expect((await ask(farmer, form)).msg).toBe('file')
  expect((await ask(neighbour, form)).code).toBe(500)
})
