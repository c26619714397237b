import { featurePackage } from '@/app/featurePackage'

export default featurePackage({
  'pages/user/loginoff/loginoff': {
    page: () => import('./accountCancellation/CancelAccountPage.vue'),
    name: '注销账号',
    bar: 'native',
    barText: 'dark',
  },
  'pages/user/loginOffConfirm/loginOffConfirm': {
    page: () => import('./accountCancellation/ConfirmCancellationPage.vue'),
    name: '确认注销',
    bar: 'native',
  },
  'pages/user/personalTag/personalTag': {
    page: () => import('./profile/PersonalTagsPage.vue'),
    title: '添加标签',
    bar: 'native',
    barText: 'dark',
  },
  'pages/user/feedback/feedback': {
    page: () => import('./settings/FeedbackPage.vue'),
    title: '意见与反馈',
    bar: 'native',
    barText: 'dark',
    barColor: '#ffffff',
  },
  'pages/user/setting/setting': {
    page: () => import('./settings/SettingsPage.vue'),
    title: '设置',
    bar: 'native',
    barText: 'dark',
    barColor: '#f2f3f5',
  },
  'pages/user/personalInfo/personalInfo': {
    page: () => import('./profile/PersonalInfoPage.vue'),
    title: '个人资料',
    bar: 'native',
    barText: 'dark',
    barColor: '#f2f3f5',
  },
  'pages/user/userAgreement/userAgreement': {
    page: () => import('./settings/UserAgreementPage.vue'),
    title: '用户协议',
    bar: 'native',
    barText: 'dark',
    barColor: '#ffffff',
  },
  'pages/user/privacyPolicy/privacyPolicy': {
    page: () => import('./settings/PrivacyPolicyPage.vue'),
    title: '隐私政策',
    bar: 'native',
    barText: 'dark',
    barColor: '#ffffff',
  },
  'pages/user/updateNick/updateNick': {
    page: () => import('./profile/NicknamePage.vue'),
    title: '昵称修改',
    bar: 'native',
    barText: 'dark',
    barColor: '#f2f3f5',
  },
  'pages/user/updatePassowrd/updatePassword': {
    page: () => import('./settings/ChangePasswordPage.vue'),
    name: '修改密码',
    bar: 'native',
    barText: 'dark',
    barColor: '#ffffff',
  },
})
