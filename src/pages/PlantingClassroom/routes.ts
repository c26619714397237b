import { featurePackage } from '@/app/routes'

export default featurePackage({
  'pages/PlantingClassroom/home/home': { page: () => import('./home/home.vue'), animation: false },
  'pages/PlantingClassroom/home/index': { page: () => import('./home/index.vue') },
  'pages/PlantingClassroom/home/recognition': { page: () => import('./home/recognition.vue') },
  'pages/PlantingClassroom/plantClass/detail': { page: () => import('./plantClass/detail.vue') },
  'pages/PlantingClassroom/news/detail': { page: () => import('./news/detail.vue') },
  'pages/PlantingClassroom/news/index': { page: () => import('./news/index.vue') },
  'pages/PlantingClassroom/my/publish': {
    page: () => import('./my/publish.vue'),
    pullDown: 'circle',
    bounce: false,
    scrollBar: false,
  },
  'pages/PlantingClassroom/my/thumbsUp': { page: () => import('./my/thumbsUp.vue') },
  'pages/PlantingClassroom/my/collection': { page: () => import('./my/collection.vue') },
  'pages/PlantingClassroom/my/comments': { page: () => import('./my/comments.vue') },
  'pages/PlantingClassroom/my/message': { page: () => import('./my/message.vue') },
  'pages/PlantingClassroom/speciaList/detail': { page: () => import('./speciaList/detail.vue') },
  'pages/PlantingClassroom/speciaList/speciaListClassDetail': {
    page: () => import('./speciaList/speciaListClassDetail.vue'),
  },
  'pages/PlantingClassroom/discussList/detail': { page: () => import('./discussList/detail.vue') },
  'pages/PlantingClassroom/discussList/announce': {
    page: () => import('./discussList/announce.vue'),
  },
})
