import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { inProject } from '../core/inProject'
import { type Feature, loggedIn, textsOf } from '../core/platform'
import { ok, Refusal } from '../core/reply'
import { sentName } from '../core/storedFiles'
import { identityCard, licence } from '../data/registrations'

/**
 * Mocks the OCR: the name of the uploaded file decides what a photo shows.
 *
 *   wrong      the other side of the identity card; for a bank card, something else
 *   expired    an identity card that is no longer valid
 *   sideways   a licence that lies on its side
 *   empty      a document without legible text
 *   stranger   another person's identity card
 *   refused    the recognition fails
 *
 * Any other name returns the valid documents of the current user.
 */
const shows = (name: string, word: string) => name.toLowerCase().includes(word)

const printed = (labels: Record<string, string>) =>
  Object.fromEntries(Object.entries(labels).map(([label, words]) => [label, { words }]))

/** The example documents that the app shows. */
const drawings = new Map([
  ['portrait.svg', 'examplePortraitSide.svg'],
  ['emblem.svg', 'exampleEmblemSide.svg'],
  ['licence.svg', 'exampleLicence.svg'],
])
const drawingsFolder = inProject('src/pages/biddingSystem/certificationPapers')

export const recognition: Feature = (platform) => {
  const photo = (request: Parameters<typeof loggedIn>[0]) => {
    const person = loggedIn(request)
    const name = sentName(textsOf(request).zjsbImg)
    if (name === undefined) throw new Refusal('请先上传照片')
    if (shows(name, 'refused')) throw new Refusal('图片识别失败，请稍后再试')
    return { person, name }
  }

  platform.get('/portal/api/mh/tJyglJyzt/baiduSfzsb', (request) => {
    const { person, name } = photo(request)
    const isBack = (textsOf(request).idCardSide === 'back') !== shows(name, 'wrong')
    const card = identityCard(person)
    const words: Record<string, string> = isBack
      ? { 签发机关: '霖渚县公安局', 签发日期: '20150318', 失效日期: '20350318' }
      : {
          姓名: shows(name, 'stranger') ? '路人甲' : card.name,
          公民身份号码: card.number,
          住址: card.address,
        }
    return ok({
      idcard_number_type: isBack ? 0 : 1,
      words_result: shows(name, 'empty') ? {} : printed(words),
      code: shows(name, 'expired') ? 206 : 200,
    })
  })

  platform.get('/portal/api/mh/tJyglJyzt/baiduYyzzsb', (request) => {
    const { person, name } = photo(request)
    // A refused entity gets its own licence again for the next attempt.
    const refused = person.entities.findIndex(({ shzt }) => shzt === '2')
    const business = refused < 0 ? person.entities.length : refused
    const paper = licence(person, business, person.entities[refused]?.name)
    const words = {
      单位名称: paper.name,
      法人: paper.representative,
      社会信用代码: paper.code,
      成立日期: paper.founded,
      注册资本: paper.capital,
      地址: paper.address,
      经营范围: paper.scope,
    }
    return ok({
      direction: shows(name, 'sideways') ? 1 : 0,
      words_result: shows(name, 'empty') ? {} : printed(words),
    })
  })

  platform.get('/portal/api/mh/tJyglJyzt/baiduYhcard', (request) => {
    const { person, name } = photo(request)
    if (shows(name, 'wrong') || shows(name, 'empty')) return ok({ error_code: 216631 })
    const bank_card_number = `6230 5800 ${person.phone.slice(-8, -4)} ${person.phone.slice(-4)}`
    return ok({ result: { bank_card_number, bank_name: '云禾农村商业银行' } })
  })

  // Sample records use the app's example documents as photos.
  platform.get<{ Params: { name: string } }>('/images/papers/:name', (request, reply) => {
    const drawing = drawings.get(request.params.name)
    if (!drawing) return reply.callNotFound()
    return reply.type('image/svg+xml').send(readFileSync(join(drawingsFolder, drawing)))
  })
}
