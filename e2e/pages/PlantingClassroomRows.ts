import type { FetchFirstRow, PageRows } from '../pageTable'

const apiPath = '/brenu/api'

/** Returns a query with the id of a list's first row. */
const firstIdQuery = (path: string) => async (fetchFirstRow: FetchFirstRow) => ({
  id: (await fetchFirstRow(`${apiPath}/${path}`)).id,
})
const expertQuery = firstIdQuery('breedingExpert/getPageExpertList')

export default {
  'pages/PlantingClassroom/home/home': {},
  'pages/PlantingClassroom/home/index': {},
  'pages/PlantingClassroom/home/recognition': { worksWithoutServer: true },
  'pages/PlantingClassroom/plantClass/detail': {
    query: firstIdQuery('breedingClass/getPageClassList'),
  },
  'pages/PlantingClassroom/news/detail': { query: firstIdQuery('breedingNews/getPageNewsList') },
  'pages/PlantingClassroom/news/index': {},
  'pages/PlantingClassroom/my/publish': {},
  'pages/PlantingClassroom/my/thumbsUp': {},
  'pages/PlantingClassroom/my/collection': {},
  'pages/PlantingClassroom/my/comments': {},
  'pages/PlantingClassroom/my/message': {},
  'pages/PlantingClassroom/speciaList/detail': { query: expertQuery },
  'pages/PlantingClassroom/speciaList/speciaListClassDetail': {
    query: async (fetchFirstRow) => {
      const { id } = await expertQuery(fetchFirstRow)
      return firstIdQuery(`breedingArticle/getExpertArticleList?id=${id}`)(fetchFirstRow)
    },
  },
  'pages/PlantingClassroom/discussList/detail': {
    query: firstIdQuery('breedingForum/getPageForumListNoLogin'),
  },
  'pages/PlantingClassroom/discussList/announce': {
    query: firstIdQuery('breedingForum/getUserRelease'),
  },
} satisfies PageRows
