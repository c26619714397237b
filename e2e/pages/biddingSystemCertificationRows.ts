import type { FetchFirstRow, PageRows } from '../pageTable'

const toOcrResult = (labels: Record<string, string>) =>
  Object.fromEntries(Object.entries(labels).map(([label, words]) => [label, { words }]))

/** OCR results from the photographed documents of an enterprise. */
const ocrDocuments = {
  type: 2,
  personInfo: toOcrResult({
    姓名: '田小满',
    公民身份号码: '430108198605211234',
    住址: '萱浦乡栎垸村12号',
  }),
  compyInfo: toOcrResult({
    单位名称: '霖渚县萱浦乡栎垸村小满稻虾共作生态种植专业合作社',
    法人: '田小满',
    社会信用代码: '91430108MA12345678',
    成立日期: '2019年03月18日',
    注册资本: '500.00万元',
    地址: '云禾省岚浦市霖渚县萱浦乡栎垸村12号',
    经营范围: '谷物、蔬菜、水果的种植、初加工和销售；水产养殖；农业机械作业服务；农业技术推广。',
  }),
  blockList: [
    { id: 1, imgUrl: 'papers/licence.svg' },
    { id: 2, imgUrl: 'papers/portrait.svg' },
    { id: 3, imgUrl: 'papers/emblem.svg' },
  ],
}
const photos = {
  sfzzm: 'papers/portrait.svg',
  sfzfm: 'papers/emblem.svg',
  yyzzzp: 'papers/licence.svg',
}

/** Returns the account's first business entity, with a contact. */
const fetchOwnEntity = async (fetchFirstRow: FetchFirstRow) => {
  const { id, jyztmc } = await fetchFirstRow('/portal/api/app/mh/tJyglJyzt/getAllMyJyzt')
  return { id, jyztmc, lxr: '谷立秋', lxdh: '13800000003', addr: '云禾省岚浦市霖渚县萱浦乡栎垸村' }
}
const fetchProfile = async (fetchFirstRow: FetchFirstRow) => ({
  jyztDto: await fetchOwnEntity(fetchFirstRow),
})

export default {
  'pages/biddingSystem/home/authentication/subject': { loginAs: 'plain', worksWithoutServer: true },
  'pages/biddingSystem/home/authentication/renzhenStep1': {
    loginAs: 'plain',
    query: { type: 2 },
    worksWithoutServer: true,
  },
  'pages/biddingSystem/home/authentication/renzhenStepNext': {
    loginAs: 'plain',
    query: ocrDocuments,
    worksWithoutServer: true,
  },
  'pages/biddingSystem/home/authentication/renzhenStep2': {
    loginAs: 'plain',
    query: ocrDocuments,
    worksWithoutServer: true,
  },
  'pages/biddingSystem/home/authentication/CertificationAudit': {
    loginAs: 'underReview',
    worksWithoutServer: true,
  },
  'pages/biddingSystem/home/authentication/certified': { query: { type: 2 } },
  'pages/biddingSystem/home/authentication/renzhenPhoto': {
    query: { type: 2, ...photos },
    worksWithoutServer: true,
  },
  'pages/biddingSystem/home/authentication/industryTag': { loginAs: 'plain' },
  'pages/biddingSystem/home/authentication/industryTagSearch': {
    loginAs: 'plain',
    prepare: (page) => page.getByRole('button', { name: '搜索' }).last().click(),
    worksWithoutServer: true,
  },
  'pages/biddingSystem/home/person/accountInfo': {},
  'pages/biddingSystem/home/person/contact': {
    query: async (fetchFirstRow) => ({ type: 1, userInfo: await fetchProfile(fetchFirstRow) }),
  },
  'pages/biddingSystem/home/person/mailbox': { worksWithoutServer: true },
} satisfies PageRows
