import { featurePackage } from '@/app/routes'

export default featurePackage('pages/user', {
  'loginoff/loginoff': { bar: 'native', text: 'dark' },
  'loginOffConfirm/loginOffConfirm': { bar: 'native' },
  'personalTag/personalTag': { title: '添加标签', bar: 'native', text: 'dark' },
  'feedback/feedback': { title: '意见与反馈', bar: 'native', text: 'dark', barColor: '#ffffff' },
  'setting/setting': { title: '设置', bar: 'native', text: 'dark', barColor: '#f2f3f5' },
  'personalInfo/personalInfo': {
    title: '个人资料',
    bar: 'native',
    text: 'dark',
    barColor: '#f2f3f5',
  },
  'userAgreement/userAgreement': {
    title: '用户协议',
    bar: 'native',
    text: 'dark',
    barColor: '#ffffff',
  },
  'privacyPolicy/privacyPolicy': {
    title: '隐私政策',
    bar: 'native',
    text: 'dark',
    barColor: '#ffffff',
  },
  'updateNick/updateNick': { title: '昵称修改', bar: 'native', text: 'dark', barColor: '#f2f3f5' },
  'updatePassowrd/updatePassword': { bar: 'native', text: 'dark', barColor: '#ffffff' },
})
