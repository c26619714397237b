/*
 * Builds sample records for bringing together money on offer and projects that seek it: 60 of type
 * 'Release' and 90 of type 'Apply', joined in one exported list. Both generators spread the same
 * common fields first, then add what differs on their side. The 'Apply' side also looks up village
 * resources or farm products of the record's owner, so the ids it stores refer to existing sample
 * records. Lists of codes and ids are comma-separated strings, and amounts are strings too.
 */
import type {
  AuditStatus,
  FundKind,
  NewDeclaration,
  NewFund,
  ProjectTexts,
} from '../../src/api/money/fundCalls'
import { storeFile } from '../core/storedFiles'
import { getDictionary } from './dictionaries'
import { farmProducts } from './farmProducts'
import { createSamplePdf } from './samplePdf'
import { createSamples, type Sample } from './samples'
import { villageResources } from './villageResourcesSamples'

/** A fund that a user offers, or a declaration of a user who needs funding. Each has fields that the other lacks. */
export interface SampleFund
  extends
    Omit<NewFund, 'operationType' | 'fundName'>,
    Partial<Pick<NewFund, 'fundName'> & ProjectTexts>,
    Partial<Pick<NewDeclaration, 'applyType' | 'resourcesIds' | 'proIds'>> {
  id: string
  operationType: FundKind
  auditStatus: AuditStatus
  /** Id of the user who saved it, and name of the business entity. */
  updateUser: string
  jyztmc: string
}

/**
 * Records hold only this name in `attachments`, so it has to stay the name under which
 * `storeFundAttachment` stores the PDF.
 */
const attachmentName = '资金说明与证明材料.pdf'
export const storeFundAttachment = () =>
  storeFile(
    attachmentName,
    createSamplePdf('资金说明与证明材料', [
      '一、营业执照副本复印件',
      '二、近一年经营流水',
      '三、资金用途说明',
    ]),
  )

/** Returns the codes of one or more random entries of a dictionary, comma-separated. */
function pickCodes(sample: Sample, name: string, probability: number) {
  const allCodes = getDictionary(name).map(({ dictCode }) => dictCode)
  // Each code is kept or dropped on its own, so the joined text can be empty; the fallback then
  // picks a single code, and no record is left without one.
  return allCodes.filter(() => sample.withProbability(probability)).join() || sample.pick(allCodes)
}

const createCommonFields = (sample: Sample) => ({
  id: sample.id,
  xzqh: '',
  auditStatus: sample.pick(['Approved', 'Approved', 'Approved', 'Pending', 'Rejected'] as const),
  updateUser: sample.owner.person.userId,
  jyztmc: sample.owner.entity.name,
  investmentMethod: sample.pick(getDictionary('金融资金投入方式')).dictCode,
  returnMethod: sample.pick(getDictionary('金融资金回报方式')).dictCode,
  returnPercentage: String(sample.number(3, 12, 1)),
  contactPerson: sample.owner.person.realName,
  contactNumber: sample.owner.person.phone,
  contactAddress: sample.address,
  emailAddress: sample.withProbability(0.5) ? `lianxi${sample.index}@example.com` : '',
  wechatId: '',
  attachments: sample.withProbability(0.6) ? attachmentName : '',
})

const fundNames = [
  '青禾乡村产业扶持资金',
  '高山茶园改造合作资金',
  '稻米加工设备入股资金',
  '柑橘冷链仓储投资',
  '返乡青年种养启动资金',
  '乡村民宿与林下经济联合投资（优先支持带动周边农户就业、有稳定销路的项目）',
]

const funds = createSamples('fund', 60, (sample): SampleFund => {
  // The names repeat in order: index 7 gives 7 % 6 = 1, the second name. The description below
  // starts with the same name.
  const fundName = fundNames[sample.index % fundNames.length]!
  return {
    ...createCommonFields(sample),
    operationType: 'Release',
    fundName,
    totalAmount: String(10_000 * sample.number(5, 300)),
    sourceOfFunds: pickCodes(sample, '金融资金来源', 0.4),
    investmentDirection: pickCodes(sample, '金融资金投向', 0.5),
    useDuration: String(sample.pick([180, 365, 730, 1095])),
    fundDescription: `${fundName}面向本县的种养大户、合作社和家庭农场，可分批投入，按约定返还。`,
    requiredMaterials: sample.withProbability(0.7)
      ? '营业执照、近一年流水、项目用地或产品的证明。'
      : '',
  }
})

/**
 * A declaration gets all of these texts or none, because the object is spread as a whole.
 */
const projectTexts: Required<ProjectTexts> = {
  introduction: '扩建育苗大棚两座，带动村里十二户一起种，苗子统一供应。',
  operationMode: '合作社统一购种、统一技术、统一销售，农户按地块管护。',
  financialPlanning: '预计第一年收入四十万元，成本二十六万元，第二年收回投入。',
  riskManagement: '已买农业保险；与两家批发市场签了保底收购协议。',
  developmentSupport: '三年内种到三百亩，希望得到冷库建设和销路上的支持。',
}

const declarations = createSamples('declaration', 90, (sample): SampleFund => {
  const { person } = sample.owner
  const applyType = sample.index % 2 ? 2 : 1
  // Resources are matched by user id and must have `shzt` '1', whereas products are matched by the
  // owner's phone number.
  const ownRecords =
    applyType === 1
      ? villageResources.filter(({ userId, shzt }) => userId === person.userId && shzt === '1')
      : farmProducts.filter(({ lxdh }) => lxdh === person.phone)
  // The upper limit leaves room for three records: with 10 of them the start is at most 7. With
  // fewer than three, `Math.max` keeps the limit at 0 and the slice is just shorter; with none,
  // `ids` is an empty string.
  const startIndex = sample.number(0, Math.max(0, ownRecords.length - 3))
  const ids = ownRecords
    .slice(startIndex, startIndex + sample.number(1, 3))
    .map(({ id }) => id)
    .join()
  return {
    ...createCommonFields(sample),
    operationType: 'Apply',
    applyType,
    resourcesIds: applyType === 1 ? ids : '',
    proIds: applyType === 2 ? ids : '',
    totalAmount: String(10_000 * sample.number(3, 120)),
    sourceOfFunds: pickCodes(sample, '金融资金来源', 0.4),
    investmentDirection: pickCodes(sample, '金融资金投向', 0.2),
    useDuration: '',
    fundDescription: '现有水田八十亩、大棚六座，年产优质米三十吨，缺少烘干和冷藏设备。',
    requiredMaterials: sample.withProbability(0.5) ? '土地流转合同和产品检测报告已备齐。' : '',
    ...(sample.withProbability(0.8) ? projectTexts : {}),
  }
})

/** Newest first within each `operationType`. */
export const fundRecords: SampleFund[] = [...funds, ...declarations]
