import { landOf, plotNames } from './farmPlots'
import { sampleId, samples } from './samples'

interface InputClass {
  id: string
  name: string
  children: InputClass[]
}

const classes: Record<string, Record<string, string[]>> = {
  种子种苗: {
    水稻种子: ['泰优390', '晶两优华占', '中早39'],
    蔬菜种子: ['博辣红牛辣椒种', '津优35号黄瓜种'],
    果树苗木: ['蜜橘嫁接苗', '黄桃两年苗'],
  },
  肥料: {
    复合肥: ['硫酸钾型复合肥（15-15-15）', '水稻专用配方肥'],
    有机肥: ['腐熟菜枯肥', '商品有机肥'],
    氮肥: ['尿素', '碳酸氢铵'],
  },
  农药: {
    杀虫剂: ['氯虫苯甲酰胺', '吡蚜酮'],
    杀菌剂: ['三环唑', '波尔多液'],
    除草剂: ['五氟磺草胺'],
  },
  农膜农具: { 农膜: ['可降解地膜', '育秧无纺布'], 小型农具: ['背负式喷雾器', '周转筐'] },
  饲料: {},
}

let classCount = 0
const createClass = (name: string, children: InputClass[] = []): InputClass => ({
  id: sampleId('inputClass', classCount++),
  name,
  children,
})

/** Classes with their sub-classes, and below these the materials. */
export const inputClasses = Object.entries(classes).map(([name, subclasses]) =>
  createClass(
    name,
    Object.entries(subclasses).map(([name, materials]) =>
      createClass(
        name,
        materials.map((material) => createClass(material)),
      ),
    ),
  ),
)

const parents = inputClasses.filter(({ children }) => children.length)

/** Materials bought for the plots. Newest first. */
export const farmInputs = samples('farmInput', 80, (some) => {
  const parent = some.pick(parents)
  const subclass = some.pick(parent.children)
  const plot = some.pick(landOf(some.owner.entity.id)).id
  return {
    id: some.id,
    jyztId: some.owner.entity.id,
    cpfl: parent.id,
    pz: subclass.id,
    classifyId: subclass.id,
    cpflText: subclass.name,
    name: some.pick(subclass.children).name,
    number: some.number(1, 60),
    unit: some.pick(['袋', '包', '瓶', '箱', '斤']),
    totalAmount: some.number(30, 4200),
    dkIds: plot,
    plantPlot: plotNames(plot),
    purchaseTime: some.time(),
    pictures: some.often(0.7) ? some.photos('products/seed', some.number(1, 3)) : [],
    remark: some.pick(['', '发票在村部', '赊账，秋后结清']),
  }
})
