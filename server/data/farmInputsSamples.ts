/*
 * Turns a nested table of names into a tree of classes with ids, then draws purchases of farm
 * inputs from it. Each purchase follows one path down the tree, from class to subclass to
 * material, and is tied to a plot of the buying entity.
 */
import { landOf, toPlotNames } from './farmPlots'
import { createSampleId, createSamples } from './samples'

/**
 * The same shape serves all three levels. Materials are the leaves and have no children.
 */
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

/**
 * Numbers the classes in the order of creation, children before their parent: the three rice seeds
 * get 0 to 2 and their subclass 3. Inserting a name therefore shifts the ids of the classes
 * created after it.
 */
let classCount = 0
const createClass = (name: string, children: InputClass[] = []): InputClass => ({
  id: createSampleId('inputClass', classCount++),
  name,
  children,
})

/** Classes of farm inputs, with their subclasses and, below these, the materials. */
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

/**
 * Leaves out classes without subclasses, such as 饲料, because a purchase needs a subclass and a
 * material to pick.
 */
const filledClasses = inputClasses.filter(({ children }) => children.length)

/** Farm inputs bought for plots. Newest first. */
export const farmInputs = createSamples('farmInput', 80, (sample) => {
  const parent = sample.pick(filledClasses)
  const subclass = sample.pick(parent.children)
  // Requires that the owner's entity has land. The single id also counts as a list of ids for
  // `toPlotNames`.
  const plot = sample.pick(landOf(sample.owner.entity.id)).id
  return {
    id: sample.id,
    jyztId: sample.owner.entity.id,
    cpfl: parent.id,
    pz: subclass.id,
    classifyId: subclass.id,
    cpflText: subclass.name,
    name: sample.pick(subclass.children).name,
    number: sample.number(1, 60),
    unit: sample.pick(['袋', '包', '瓶', '箱', '斤']),
    totalAmount: sample.number(30, 4200),
    dkIds: plot,
    plantPlot: toPlotNames(plot),
    purchaseTime: sample.time(),
    pictures: sample.withProbability(0.7)
      ? sample.photos('products/seed', sample.number(1, 3))
      : [],
    remark: sample.pick(['', '发票在村部', '赊账，秋后结清']),
  }
})
