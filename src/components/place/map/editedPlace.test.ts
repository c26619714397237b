import { expect, test } from 'vitest'
import { settings } from '@/settings'
import {
  addGeocoded,
  confirmPosition,
  createPlace,
  type EditedPlace,
  isUnmarked,
  positionToStore,
  type TypedPosition,
} from './editedPlace'

const shop = '漪邑县楸渡乡枫坪村农资店'
const shopPoint = { jd: '112.90', wd: '28.20' }
const house = { jd: 112.91, wd: 28.21 }
const farVillage = '霖渚县萱浦乡栎垸村'
const farPoint = { jd: 113.9, wd: 28.9 }
const town = { jd: 113.3, wd: 28.5 }
const beijing = { jd: 116.4, wd: 39.9 }
const unknown = { jd: settings.unknownPlace.longitude, wd: settings.unknownPlace.latitude }

const type = (address: string) => (place: EditedPlace) => ({ ...place, address })
const geocode = (position?: { jd: number; wd: number }) => (place: EditedPlace) =>
  addGeocoded(place, position)
const moveMap = (position: { jd: number | string; wd: number }) => (place: EditedPlace) =>
  confirmPosition(place, position, { address: '枫坪村村口' })
const pickWithoutAddress = (place: EditedPlace) => confirmPosition(place, house, { address: '' })
const chooseByName = (place: EditedPlace) =>
  confirmPosition(place, farPoint, { address: '栎垸村学校', isNamed: true })

type Step = (place: EditedPlace) => EditedPlace
type Row = [situation: string, steps: Step[], address: string, position: object | undefined]

test.each<Row>([
  ['nothing was changed', [], shop, shopPoint],
  ['a typed address in the same village', [type('枫坪村三组')], '枫坪村三组', shopPoint],
  [
    'a small correction',
    [type('漪邑县楸渡乡枫坪村农资商店')],
    '漪邑县楸渡乡枫坪村农资商店',
    shopPoint,
  ],
  ['a typed address not looked up yet', [type(farVillage)], farVillage, undefined],
  ['a typed address far away', [type(farVillage), geocode(farPoint)], farVillage, farPoint],
  ['a typed address nearby', [type('楸渡乡'), geocode(house)], '楸渡乡', shopPoint],
  ['a typed address that the geocoder doesn’t know', [type('老屋'), geocode()], '老屋', undefined],
  ['a name found in another town', [type('老屋'), geocode(farPoint)], '老屋', undefined],
  ['a village found in the same region', [type('栎垸村'), geocode(town)], '栎垸村', town],
  ['a village found in another province', [type('栎垸村'), geocode(beijing)], '栎垸村', undefined],
  ['a full address in another province', [type('北京市'), geocode(beijing)], '北京市', beijing],
  ['an undone edit', [type(farVillage), geocode(farPoint), type(shop)], shop, shopPoint],
  ['a map confirmed unmoved', [moveMap({ jd: 112.9000001, wd: 28.2 })], shop, shopPoint],
  [
    'typing after a map confirmed unmoved',
    [moveMap({ jd: 112.9, wd: 28.2 }), type('老屋'), geocode()],
    '老屋',
    undefined,
  ],
  ['a moved map', [moveMap(house)], '枫坪村村口', house],
  ['a moved map after typing', [type('老屋'), moveMap(house), moveMap(house)], '老屋', house],
  [
    'a map moved twice after typing',
    [type('老屋'), moveMap(farPoint), moveMap(house)],
    '老屋',
    house,
  ],
  ['typing after a moved map', [moveMap(house), type('老屋'), geocode()], '老屋', house],
  [
    'typing a far address after a moved map',
    [moveMap(house), type(farVillage), geocode(farPoint)],
    farVillage,
    farPoint,
  ],
  [
    'typing the address of a picked place for which the map found none',
    [pickWithoutAddress, type(farVillage), geocode(farPoint)],
    farVillage,
    house,
  ],
  ['a place chosen by its name after typing', [type('老屋'), chooseByName], '栎垸村学校', farPoint],
])('after %s, address and position fit together', (_, steps, address, position) => {
  const place = steps.reduce((previous, step) => step(previous), createPlace(shop, shopPoint))
  expect([place.address, positionToStore(place)]).toEqual([address, position])
})

test.each<[TypedPosition, (object | undefined)[]]>([
  ['geocoded', [farPoint, house]],
  ['none', [undefined, house]],
  ['unchanged', [shopPoint, house]],
])('with "%s", a typed address gets this position until the user marks it', (kind, positions) => {
  const typed = geocode(farPoint)(type(farVillage)(createPlace(shop, shopPoint)))
  const marked = moveMap(house)(typed)
  expect([typed, marked].map(isUnmarked)).toEqual([true, false])
  expect([typed, marked].map((place) => positionToStore(place, kind))).toEqual(positions)
})

test.each([unknown, { jd: 0, wd: 0 }, { jd: null, wd: '' }])(
  'the position %o is unknown, and is never taken for the address',
  (coordinates) => expect(positionToStore(createPlace(shop, coordinates))).toBeUndefined(),
)

test.each([
  [true, '老屋'],
  [false, '枫坪村村口'],
])(
  'after marking an address stored without its position (typed: %s), the record has %s',
  (canType, address) => {
    const place = moveMap(house)(createPlace('老屋', unknown, canType))
    expect([place.address, positionToStore(place)]).toEqual([address, house])
  },
)
