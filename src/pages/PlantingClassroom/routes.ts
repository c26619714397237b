import { featurePackage } from '@/app/routes'

export default featurePackage('pages/PlantingClassroom', {
  'home/home': { animation: false },
  'home/index': {},
  'home/recognition': {},
  'plantClass/detail': {},
  'news/detail': {},
  'news/index': {},
  'my/publish': { pullDown: 'circle', bounce: false, scrollBar: false },
  'my/thumbsUp': {},
  'my/collection': {},
  'my/comments': {},
  'my/message': {},
  'speciaList/detail': {},
  'speciaList/speciaListClassDetail': {},
  'discussList/detail': {},
  'discussList/announce': {},
})
