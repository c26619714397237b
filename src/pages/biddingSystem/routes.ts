import { featurePackage } from '@/app/routes'

export default featurePackage({
  'pages/biddingSystem/home/index': { page: () => import('./home/index.vue') },
  'pages/biddingSystem/home/tradingHall': { page: () => import('./home/tradingHall.vue') },
  'pages/biddingSystem/home/my': { page: () => import('./home/my.vue') },
  'pages/biddingSystem/biddingList/index': { page: () => import('./biddingList/index.vue') },
  'pages/biddingSystem/biddingList/submit_Materials': {
    page: () => import('./biddingList/submit_Materials.vue'),
  },
  'pages/biddingSystem/biddingList/look_Materials': {
    page: () => import('./biddingList/look_Materials.vue'),
  },
  'pages/biddingSystem/biddingList/biddingDetails': {
    page: () => import('./biddingList/biddingDetails.vue'),
  },
  'pages/biddingSystem/biddingList/bidHall': { page: () => import('./biddingList/bidHall.vue') },
  'pages/biddingSystem/biddingList/application': {
    page: () => import('./biddingList/application.vue'),
  },
  'pages/biddingSystem/biddingList/pay': { page: () => import('./biddingList/pay.vue') },
  'pages/biddingSystem/biddingList/sign': {
    page: () => import('./biddingList/sign.vue'),
    title: '签署竞价申请书',
    bar: 'native',
  },
  'pages/biddingSystem/biddingList/transactSign': {
    page: () => import('./biddingList/transactSign.vue'),
    title: '签署成交书',
    bar: 'native',
  },
  'pages/biddingSystem/biddingList/follow': { page: () => import('./biddingList/follow.vue') },
  'pages/biddingSystem/biddingList/bidResult': {
    page: () => import('./biddingList/bidResult.vue'),
    title: '竞价结果',
    bar: 'native',
  },
  'pages/biddingSystem/biddingList/projectDebrief': {
    page: () => import('./biddingList/projectDebrief.vue'),
    title: '项目进展',
    bar: 'native',
    text: 'light',
    barColor: '#2db083',
    pullDown: true,
  },
  'pages/biddingSystem/biddingList/maxMap': { page: () => import('./biddingList/maxMap.vue') },
  'pages/biddingSystem/home/authentication/subject': {
    page: () => import('./home/authentication/subject.vue'),
  },
  'pages/biddingSystem/home/authentication/certified': {
    page: () => import('./home/authentication/certified.vue'),
    bar: 'native',
    text: 'light',
    barColor: '#2db083',
  },
  'pages/biddingSystem/home/authentication/renzhenStep1': {
    page: () => import('./home/authentication/renzhenStep1.vue'),
  },
  'pages/biddingSystem/home/authentication/renzhenStepNext': {
    page: () => import('./home/authentication/renzhenStepNext.vue'),
  },
  'pages/biddingSystem/home/authentication/renzhenStep2': {
    page: () => import('./home/authentication/renzhenStep2.vue'),
  },
  'pages/biddingSystem/home/authentication/industryTag': {
    page: () => import('./home/authentication/industryTag.vue'),
  },
  'pages/biddingSystem/home/authentication/industryTagSearch': {
    page: () => import('./home/authentication/industryTagSearch.vue'),
  },
  'pages/biddingSystem/home/authentication/CertificationAudit': {
    page: () => import('./home/authentication/CertificationAudit.vue'),
  },
  'pages/biddingSystem/home/authentication/renzhenPhoto': {
    page: () => import('./home/authentication/renzhenPhoto.vue'),
    bar: 'native',
    text: 'light',
    barColor: '#2db083',
  },
  'pages/biddingSystem/home/news/inforCenter': {
    page: () => import('./home/news/inforCenter.vue'),
  },
  'pages/biddingSystem/home/news/newsDetail': { page: () => import('./home/news/newsDetail.vue') },
  'pages/biddingSystem/home/news/notice': { page: () => import('./home/news/notice.vue') },
  'pages/biddingSystem/home/news/noticeDetail': {
    page: () => import('./home/news/noticeDetail.vue'),
  },
  'pages/biddingSystem/home/news/guide': { page: () => import('./home/news/guide.vue') },
  'pages/biddingSystem/home/person/accountInfo': {
    page: () => import('./home/person/accountInfo.vue'),
    title: '账号信息',
    bar: 'native',
    text: 'light',
    barColor: '#2db083',
  },
  'pages/biddingSystem/home/person/mailbox': {
    page: () => import('./home/person/mailbox.vue'),
    title: '邮箱',
    bar: 'native',
    text: 'light',
    barColor: '#2db083',
  },
  'pages/biddingSystem/home/person/contact': { page: () => import('./home/person/contact.vue') },
  'pages/biddingSystem/home/interact/index': { page: () => import('./home/interact/index.vue') },
  'pages/biddingSystem/home/interact/interactDetail': {
    page: () => import('./home/interact/interactDetail.vue'),
  },
  'pages/biddingSystem/home/interact/add': { page: () => import('./home/interact/add.vue') },
  'pages/biddingSystem/home/interact/certificate': {
    page: () => import('./home/interact/certificate.vue'),
  },
  'pages/biddingSystem/biddingList/myInteract': {
    page: () => import('./biddingList/myInteract.vue'),
  },
  'pages/biddingSystem/home/interact/certificateDetails': {
    page: () => import('./home/interact/certificateDetails.vue'),
  },
})
