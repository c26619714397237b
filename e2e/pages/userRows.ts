import type { PageRows } from '../pageTable'

const phone = { phone: '13800000003', cellphone: '138****0003' }

export default {
  'pages/user/setting/setting': { worksWithoutServer: true },
  'pages/user/personalInfo/personalInfo': {},
  'pages/user/personalTag/personalTag': {},
  'pages/user/updateNick/updateNick': { query: { nickName: '青禾合作社' } },
  'pages/user/updatePassowrd/updatePassword': {
    query: { ophone: phone.phone },
    worksWithoutServer: true,
  },
  'pages/user/feedback/feedback': {},
  'pages/user/loginoff/loginoff': { query: phone },
  'pages/user/loginOffConfirm/loginOffConfirm': {},
  'pages/user/userAgreement/userAgreement': {},
  'pages/user/privacyPolicy/privacyPolicy': {},
} satisfies PageRows
