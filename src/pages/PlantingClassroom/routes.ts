/*
 * Maps the paths of the classroom's pages to Vue components and passes the map to
 * `featurePackage`. Each component sits behind a dynamic import, so its module is requested only
 * when the `page` function is called. Some entries add display options beside `page`.
 */
import { featurePackage } from '@/app/featurePackage'

export default featurePackage({
  'pages/PlantingClassroom/home/home': {
    page: () => import('./home/ClassroomTabsPage.vue'),
    animation: false,
  },
  'pages/PlantingClassroom/home/index': { page: () => import('./home/ClassroomHomePage.vue') },
  'pages/PlantingClassroom/home/recognition': {
    page: () => import('./recognition/CropRecognitionPage.vue'),
  },
  'pages/PlantingClassroom/plantClass/detail': {
    // Paths and folders are independent: `plantClass/detail` loads from `articles`. A component
    // can therefore move to another folder by changing only its import.
    page: () => import('./articles/CourseDetailPage.vue'),
  },
  'pages/PlantingClassroom/news/detail': {
    page: () => import('./articles/ClassroomNewsDetailPage.vue'),
  },
  'pages/PlantingClassroom/news/index': {
    page: () => import('./articles/ClassroomNewsListPage.vue'),
  },
  'pages/PlantingClassroom/my/publish': {
    page: () => import('./mine/OwnForumPostsPage.vue'),
    pullToRefresh: 'circle',
    bounce: false,
    scrollBar: false,
  },
  'pages/PlantingClassroom/my/thumbsUp': { page: () => import('./mine/ClassroomLikesPage.vue') },
  'pages/PlantingClassroom/my/collection': {
    page: () => import('./mine/ClassroomCollectionPage.vue'),
  },
  'pages/PlantingClassroom/my/comments': { page: () => import('./mine/OwnCommentsPage.vue') },
  'pages/PlantingClassroom/my/message': { page: () => import('./mine/ClassroomMessagesPage.vue') },
  'pages/PlantingClassroom/speciaList/detail': {
    // The spelling `speciaList` is part of the key, so a path spelled differently would not match
    // this entry.
    page: () => import('./experts/ExpertDetailPage.vue'),
  },
  'pages/PlantingClassroom/speciaList/speciaListClassDetail': {
    page: () => import('./experts/ExpertArticlePage.vue'),
  },
  'pages/PlantingClassroom/discussList/detail': {
    page: () => import('./forum/ForumPostDetailPage.vue'),
  },
  'pages/PlantingClassroom/discussList/announce': {
    page: () => import('./forum/ForumPostFormPage.vue'),
  },
})
