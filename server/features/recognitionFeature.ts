import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { type Feature, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { resolveProjectPath } from '../core/resolveProjectPath'
import { getOriginalName } from '../core/storedFiles'
import { createIdentityCard, createLicence } from '../data/entityCertifications'

const nameContains = (name: string, word: string) => name.toLowerCase().includes(word)

const toOcrFields = (labels: Record<string, string>) =>
  Object.fromEntries(Object.entries(labels).map(([label, words]) => [label, { words }]))

/** Names of sample photos, with the app's example picture that each one shows. */
const exampleDocuments = new Map([
  ['portrait.svg', 'examplePortraitSide.svg'],
  ['emblem.svg', 'exampleEmblemSide.svg'],
  ['licence.svg', 'exampleLicence.svg'],
])
const exampleDocumentsFolder = resolveProjectPath('src/pages/biddingSystem/certificationPapers')

/**
 * Simulates text recognition (OCR) on photos of documents. The name of the uploaded file decides what the photo shows:
 *
 *   wrong      the other side of the identity card; for a bank card, something else
 *   expired    an identity card that is no longer valid
 *   sideways   a licence that lies on its side
 *   empty      a document without legible text
 *   stranger   another person's identity card
 *   refused    any document: the recognition fails
 *
 * With any other name, it shows a valid document of the current user.
 */
export const addRecognitionRoutes: Feature = (platform) => {
  const readUpload = (request: Parameters<typeof requireUser>[0]) => {
    const person = requireUser(request)
    const name = getOriginalName(readParams(request).zjsbImg)
    if (name === undefined) throw new RequestError('请先上传照片')
    if (nameContains(name, 'refused')) throw new RequestError('图片识别失败，请稍后再试')
    return { person, name }
  }

  platform.get('/portal/api/mh/tJyglJyzt/baiduSfzsb', (request) => {
    const { person, name } = readUpload(request)
    const isBack = (readParams(request).idCardSide === 'back') !== nameContains(name, 'wrong')
    const card = createIdentityCard(person)
    const words: Record<string, string> = isBack
      ? { 签发机关: '霖渚县公安局', 签发日期: '20150318', 失效日期: '20350318' }
      : {
          姓名: nameContains(name, 'stranger') ? '路人甲' : card.name,
          公民身份号码: card.number,
          住址: card.address,
        }
    return ok({
      idcard_number_type: isBack ? 0 : 1,
      words_result: nameContains(name, 'empty') ? {} : toOcrFields(words),
      code: nameContains(name, 'expired') ? 206 : 200,
    })
  })

  platform.get('/portal/api/mh/tJyglJyzt/baiduYyzzsb', (request) => {
    const { person, name } = readUpload(request)
    // Returns the licence of a rejected entity, if there is one, so that the user can submit it again.
    const rejectedIndex = person.entities.findIndex(({ shzt }) => shzt === '2')
    const entityIndex = rejectedIndex < 0 ? person.entities.length : rejectedIndex
    const licenceData = createLicence(person, entityIndex, person.entities[rejectedIndex]?.name)
    const words = {
      单位名称: licenceData.name,
      法人: licenceData.representative,
      社会信用代码: licenceData.code,
      成立日期: licenceData.founded,
      注册资本: licenceData.capital,
      地址: licenceData.address,
      经营范围: licenceData.scope,
    }
    return ok({
      direction: nameContains(name, 'sideways') ? 1 : 0,
      words_result: nameContains(name, 'empty') ? {} : toOcrFields(words),
    })
  })

  platform.get('/portal/api/mh/tJyglJyzt/baiduYhcard', (request) => {
    const { person, name } = readUpload(request)
    if (nameContains(name, 'wrong') || nameContains(name, 'empty'))
      return ok({ error_code: 216631 })
    const bank_card_number = `6230 5800 ${person.phone.slice(-8, -4)} ${person.phone.slice(-4)}`
    return ok({ result: { bank_card_number, bank_name: '云禾农村商业银行' } })
  })

  // Sample records use the app's example documents as photos.
  platform.get<{ Params: { name: string } }>('/images/papers/:name', (request, reply) => {
    const exampleDocument = exampleDocuments.get(request.params.name)
    if (!exampleDocument) return reply.callNotFound()
    return reply
      .type('image/svg+xml')
      .send(readFileSync(join(exampleDocumentsFolder, exampleDocument)))
  })
}
