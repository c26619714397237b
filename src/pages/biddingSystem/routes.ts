import { featurePackage } from '@/app/featurePackage'

export default featurePackage({
  'pages/biddingSystem/home/index': { page: () => import('./portal/TradingPortalPage.vue') },
  'pages/biddingSystem/home/tradingHall': { page: () => import('./portal/TradingHallPage.vue') },
  'pages/biddingSystem/home/my': { page: () => import('./portal/TradingMinePage.vue') },
  'pages/biddingSystem/biddingList/index': {
    page: () => import('./ownProjects/OwnProjectsPage.vue'),
  },
  'pages/biddingSystem/biddingList/submit_Materials': {
    page: () => import('./materials/SubmitMaterialsPage.vue'),
  },
  'pages/biddingSystem/biddingList/look_Materials': {
    page: () => import('./materials/ViewMaterialsPage.vue'),
  },
  'pages/biddingSystem/biddingList/biddingDetails': {
    page: () => import('./project/ProjectDetailPage.vue'),
  },
  'pages/biddingSystem/biddingList/bidHall': { page: () => import('./hall/BidHallPage.vue') },
  'pages/biddingSystem/biddingList/application': {
    page: () => import('./registration/BiddingRegistrationPage.vue'),
  },
  'pages/biddingSystem/biddingList/pay': {
    page: () => import('./registration/FeeVouchersPage.vue'),
  },
  'pages/biddingSystem/biddingList/sign': {
    page: () => import('./signing/SignApplicationPage.vue'),
    title: '签署竞价申请书',
    bar: 'native',
  },
  'pages/biddingSystem/biddingList/transactSign': {
    page: () => import('./signing/SignDealPage.vue'),
    title: '签署成交书',
    bar: 'native',
  },
  'pages/biddingSystem/biddingList/follow': {
    page: () => import('./ownProjects/FollowedProjectsPage.vue'),
  },
  'pages/biddingSystem/biddingList/bidResult': {
    page: () => import('./result/BidResultPage.vue'),
    title: '竞价结果',
    bar: 'native',
  },
  'pages/biddingSystem/biddingList/projectDebrief': {
    page: () => import('./progress/BiddingProgressPage.vue'),
    title: '项目进展',
    bar: 'native',
    barColor: '#2db083',
    pullToRefresh: true,
  },
  'pages/biddingSystem/biddingList/maxMap': {
    page: () => import('./project/ProjectMapPage.vue'),
    fullRecordParams: ['now_location', 'now_Polygon', 'pointMarkList'],
    name: '项目地图',
  },
  'pages/biddingSystem/home/authentication/subject': {
    page: () => import('./certification/CertificationStartPage.vue'),
  },
  'pages/biddingSystem/home/authentication/certified': {
    page: () => import('./certification/CertifiedEntityPage.vue'),
    bar: 'native',
    barColor: '#2db083',
  },
  'pages/biddingSystem/home/authentication/renzhenStep1': {
    page: () => import('./certificationPapers/PhotographPapersPage.vue'),
  },
  'pages/biddingSystem/home/authentication/renzhenStepNext': {
    page: () => import('./certification/CertificationOcrPage.vue'),
  },
  'pages/biddingSystem/home/authentication/renzhenStep2': {
    page: () => import('./certification/CertificationFormPage.vue'),
  },
  'pages/biddingSystem/home/authentication/industryTag': {
    page: () => import('./industryTags/IndustryTagsPage.vue'),
  },
  'pages/biddingSystem/home/authentication/industryTagSearch': {
    page: () => import('./industryTags/IndustryTagSearchPage.vue'),
  },
  'pages/biddingSystem/home/authentication/CertificationAudit': {
    page: () => import('./certification/CertificationWaitingPage.vue'),
  },
  'pages/biddingSystem/home/authentication/renzhenPhoto': {
    page: () => import('./certificationPapers/CertifiedPapersPage.vue'),
    bar: 'native',
    barColor: '#2db083',
  },
  'pages/biddingSystem/home/news/inforCenter': {
    page: () => import('./news/TradingNewsPage.vue'),
  },
  'pages/biddingSystem/home/news/newsDetail': {
    page: () => import('./news/TradingNewsDetailPage.vue'),
  },
  'pages/biddingSystem/home/news/notice': {
    page: () => import('./news/TradingNoticesPage.vue'),
    fullRecordParams: ['currentCity'],
  },
  'pages/biddingSystem/home/news/noticeDetail': {
    page: () => import('./news/TradingNoticeDetailPage.vue'),
  },
  'pages/biddingSystem/home/news/guide': { page: () => import('./news/TradingGuidePage.vue') },
  'pages/biddingSystem/home/person/accountInfo': {
    page: () => import('./account/TradingAccountPage.vue'),
    title: '账号信息',
    bar: 'native',
    barColor: '#2db083',
  },
  'pages/biddingSystem/home/person/mailbox': {
    page: () => import('./account/TradingMailboxPage.vue'),
    title: '邮箱',
    bar: 'native',
    barColor: '#2db083',
  },
  'pages/biddingSystem/home/person/contact': {
    page: () => import('./account/EntityChangePage.vue'),
    fullRecordParams: ['userInfo'],
  },
  'pages/biddingSystem/home/interact/index': {
    page: () => import('./letters/TradingLettersPage.vue'),
    fullRecordParams: ['currentCity'],
  },
  'pages/biddingSystem/home/interact/interactDetail': {
    page: () => import('./letters/TradingLetterDetailPage.vue'),
  },
  'pages/biddingSystem/home/interact/add': {
    page: () => import('./letters/WriteTradingLetterPage.vue'),
  },
  'pages/biddingSystem/home/interact/certificate': {
    page: () => import('./dealCertificate/DealCertificateSearchPage.vue'),
  },
  'pages/biddingSystem/biddingList/myInteract': {
    page: () => import('./letters/OwnTradingLettersPage.vue'),
  },
  'pages/biddingSystem/home/interact/certificateDetails': {
    page: () => import('./dealCertificate/DealCertificatePage.vue'),
  },
})
