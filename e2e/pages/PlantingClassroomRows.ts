import type { FetchFirstRow, PageRows } from '../pageTable'

const api = '/brenu/api'

/** Query with the id of the first row in the list at a path. */
const firstOf = (path: string) => async (first: FetchFirstRow) => ({
  id: (await first(`${api}/${path}`)).id,
})
const expert = firstOf('breedingExpert/getPageExpertList')

export default {
  'pages/PlantingClassroom/home/home': {},
  'pages/PlantingClassroom/home/index': {},
  'pages/PlantingClassroom/home/recognition': { worksWithoutServer: true },
  'pages/PlantingClassroom/plantClass/detail': {
    query: firstOf('breedingClass/getPageClassList'),
  },
  'pages/PlantingClassroom/news/detail': { query: firstOf('breedingNews/getPageNewsList') },
  'pages/PlantingClassroom/news/index': {},
  'pages/PlantingClassroom/my/publish': {},
  'pages/PlantingClassroom/my/thumbsUp': {},
  'pages/PlantingClassroom/my/collection': {},
  'pages/PlantingClassroom/my/comments': {},
  'pages/PlantingClassroom/my/message': {},
  'pages/PlantingClassroom/speciaList/detail': { query: expert },
  'pages/PlantingClassroom/speciaList/speciaListClassDetail': {
    query: async (first) => {
      const { id } = await expert(first)
      return firstOf(`breedingArticle/getExpertArticleList?id=${id}`)(first)
    },
  },
  'pages/PlantingClassroom/discussList/detail': {
    query: firstOf('breedingForum/getPageForumListNoLogin'),
  },
  'pages/PlantingClassroom/discussList/announce': {
    query: firstOf('breedingForum/getUserRelease'),
  },
} satisfies PageRows
