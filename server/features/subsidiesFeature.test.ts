/*
 * Follows one farmer through declaring a plot, being rejected, declaring again and being paid,
 * then compares what the farmer and a neighbour can see. The steps share the in-memory
 * declarations and a clock moved by `passTime`, so each depends on those before it.
 */
import { expect, test } from 'vitest'
import { rejectedWord } from '../core/createReviewer'
import { passTime } from '../core/now'
import { createToken, personByPhone } from '../core/people'
import { createPlatform } from '../core/platform'
import { entityCertifications } from '../data/entityCertifications'
import { addSubsidyRoutes } from './subsidiesFeature'

const [farmerPhone, neighbourPhone] = ['13800000002', '13800000003']
const platform = await createPlatform([addSubsidyRoutes])

async function sendRequest<Data>(phone: string, path: string, payload?: object) {
  const reply = await platform.inject({
    method: payload ? 'POST' : 'GET',
    url: `/zzbt/api/${path}`,
    headers: { authorization: `Bearer ${createToken(personByPhone(phone)!)}` },
    payload,
  })
  // A PDF body cannot be parsed as JSON, so a fixed object with the message 'file' reports it.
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

test('a plot can be declared again only after a rejection; only its farmer can open the PDF form', async () => {
  // The plots are looked up by name and identity number, so both must come from the same
  // certification.
  const { name: jyztmc, sfzhm, xzqh } = entityCertifications[0]!
  const holder = { jyztmc, sfzhm, xzqh }
  const { data: openProjects } = await sendRequest<{ rows: { id: string }[] }>(
    farmerPhone,
    'tZzbtBtxm/list?sjzt=0',
  )
  const loadPlots = async () =>
    (
      await sendRequest<Plot[]>(
        farmerPhone,
        `dkgl/getDkByYjztmcAndShzdm?${String(new URLSearchParams(holder))}`,
      )
    ).data
  const plots = await loadPlots()
  const freePlot = plots.find(({ isUseFlag }) => !isUseFlag)!
  // `bzxx` can carry the word that makes the review end in a rejection.
  const declare = (plot: Plot, zzmj: number, bzxx = '') =>
    sendRequest<{ id: string; spzt: string }>(farmerPhone, 'tZzbtBtxmBmxx', {
      ...holder,
      lxdh: farmerPhone,
      bzxx,
      xmid: openProjects.rows[0]!.id,
      brclUrl: '/signature.png',
      dkList: [{ ...plot, zzmj, fileUrl: '/far.jpg,/near.jpg' }],
    })

  expect(
    await declare(
      plots.find(({ isUseFlag }) => isUseFlag)!,
      1,
    ),
  ).toMatchObject({ code: 500 })
  // One unit above the registered area is already too much.
  expect(await declare(freePlot, freePlot.dkmj + 1)).toMatchObject({ msg: '种植面积有误' })
  await declare(freePlot, 1, rejectedWord)
  // The first declaration blocks the plot and the project until its review ends; moving the clock
  // lets the rejection take effect.
  passTime(10)
  const { data: declaration } = await declare(freePlot, 1)
  expect(declaration.spzt).toBe('0')
  // The project is checked before the plots, so the message is about the repeated application and
  // not about the plot.
  expect((await declare(freePlot, 1)).msg).toContain('您已申请')
  expect((await loadPlots()).find(({ dkbm }) => dkbm === freePlot.dkbm)?.isUseFlag).toBe(1)

  // This time the review approves, which leads to state '10'.
  passTime(10)
  const recordPath = `tZzbtBtxmBmxx/${declaration.id}`
  expect((await sendRequest(farmerPhone, recordPath)).data).toMatchObject({ spzt: '10', sfzhm })
  expect((await sendRequest<{ sfzhm: string }>(neighbourPhone, recordPath)).data.sfzhm).toContain(
    '****',
  )
  const formPath = `tZzbtBtxmBmxx/getForm/${declaration.id}`
  expect((await sendRequest(farmerPhone, formPath)).msg).toBe('file')
  // The neighbour may load the masked record, but the form shows the full numbers and is refused.
  expect((await sendRequest(neighbourPhone, formPath)).code).toBe(500)
})
