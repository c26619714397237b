import { expect, test } from 'vitest'
import type { DocumentData } from './certificationHandOver'
import { createCertificationRecord, getCountyCode } from './certificationRecord'

const toOcrFields = (labels: Record<string, string>) =>
  Object.fromEntries(Object.entries(labels).map(([label, words]) => [label, { words }]))
const createPhoto = (id: 1 | 2 | 3) =>
  ({ id, imgUrl: `${id}.jpg` }) as DocumentData['blockList'][number]

const personInfo = toOcrFields({
  姓名: '田小满',
  公民身份号码: '430108198605211234',
  住址: '栎垸村',
})
const form = { nature: 'farm', industries: ['01'], region: '43', tags: [], bank: '', account: '' }
const submitter = { yhid: 'u1', isRzUserid: 1 } as const

test('creates the record of a person from an identity card, without a licence', () => {
  const personData = {
    type: '1',
    personInfo,
    compyInfo: {},
    blockList: [createPhoto(2), createPhoto(3)],
  }
  expect(createCertificationRecord(personData, form, submitter)).toEqual({
    xz: '1598240528955097089',
    jyztmc: '田小满',
    lxr: '田小满',
    addr: '栎垸村',
    sfzhm: '430108198605211234',
    sfzzm: '2.jpg',
    sfzfm: '3.jpg',
    yyzzzp: '',
    fddbr: '',
    yyzz: '',
    zczb: '',
    createdate: '',
    jyfw: '',
    sshy: ['01'],
    tag: '',
    xzqh: '43',
    kfyh: '',
    yhzh: '',
    distinguish: '',
    ...submitter,
  })
})

test.each([
  ['2', 'farm'],
  ['3', '1598240899492495361'],
])(
  'creates the record of an organisation of type %s from its licence and an identity card',
  (type, xz) => {
    const compyInfo = toOcrFields({
      单位名称: '小满家庭农场',
      法人: '田小满',
      地址: '萱浦乡',
      注册资本: '500.00万元',
    })
    const enterpriseData = {
      type,
      personInfo,
      compyInfo,
      blockList: [createPhoto(1), createPhoto(2), createPhoto(3)],
    }
    expect(
      createCertificationRecord(enterpriseData, { ...form, tags: ['有机'] }, submitter),
    ).toMatchObject({
      xz,
      jyztmc: '小满家庭农场',
      lxr: '田小满',
      fddbr: '田小满',
      addr: '萱浦乡',
      zczb: '500',
      yyzzzp: '1.jpg',
      sfzzm: '2.jpg',
      sfzfm: '3.jpg',
      tag: ['有机'],
    })
  },
)

test.each([
  ['1,000万元整', '1000'],
  ['人民币12.5万元', '12.5'],
  ['5000000元', '500'],
  ['1.2亿元', '12000'],
  ['伍拾万元整', ''],
])(
  'reads the registered capital %s as "%s", in units of 10,000 yuan',
  (capital, expectedCapital) => {
    const documentData = {
      type: '2',
      personInfo,
      compyInfo: toOcrFields({ 注册资本: capital }),
      blockList: [],
    }
    expect(createCertificationRecord(documentData, form, submitter).zczb).toBe(expectedCapital)
  },
)

test('derives the county code from an identity card number', () => {
  expect(getCountyCode('430108198605211234')).toBe('43010800000000')
  expect(getCountyCode('')).toBe('')
})
