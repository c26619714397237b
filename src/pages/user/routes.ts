import { featurePackage } from '@/app/routes'

export default featurePackage({
  'pages/user/loginoff/loginoff': {
    page: () => import('./loginoff/loginoff.vue'),
    bar: 'native',
    text: 'dark',
  },
  'pages/user/loginOffConfirm/loginOffConfirm': {
    page: () => import('./loginOffConfirm/loginOffConfirm.vue'),
    bar: 'native',
  },
  'pages/user/personalTag/personalTag': {
    page: () => import('./personalTag/personalTag.vue'),
    title: '添加标签',
    bar: 'native',
    text: 'dark',
  },
  'pages/user/feedback/feedback': {
    page: () => import('./feedback/feedback.vue'),
    title: '意见与反馈',
    bar: 'native',
    text: 'dark',
    barColor: '#ffffff',
  },
  'pages/user/setting/setting': {
    page: () => import('./setting/setting.vue'),
    title: '设置',
    bar: 'native',
    text: 'dark',
    barColor: '#f2f3f5',
  },
  'pages/user/personalInfo/personalInfo': {
    page: () => import('./personalInfo/personalInfo.vue'),
    title: '个人资料',
    bar: 'native',
    text: 'dark',
    barColor: '#f2f3f5',
  },
  'pages/user/userAgreement/userAgreement': {
    page: () => import('./userAgreement/userAgreement.vue'),
    title: '用户协议',
    bar: 'native',
    text: 'dark',
    barColor: '#ffffff',
  },
  'pages/user/privacyPolicy/privacyPolicy': {
    page: () => import('./privacyPolicy/privacyPolicy.vue'),
    title: '隐私政策',
    bar: 'native',
    text: 'dark',
    barColor: '#ffffff',
  },
  'pages/user/updateNick/updateNick': {
    page: () => import('./updateNick/updateNick.vue'),
    title: '昵称修改',
    bar: 'native',
    text: 'dark',
    barColor: '#f2f3f5',
  },
  'pages/user/updatePassowrd/updatePassword': {
    page: () => import('./updatePassowrd/updatePassword.vue'),
    bar: 'native',
    text: 'dark',
    barColor: '#ffffff',
  },
})
