interface Soil {
  name: string
  children?: Soil[]
  description?: string
}

/** Tree of soils: order, subgroup, family and series, each indented further. A series has a description after "|". */
const soilText = `
水稻土
  潴育水稻土
    红黄泥
      浅红黄泥|第四纪红色黏土发育，耕作层浅，呈棕灰色，黏重板结，犁底层下可见铁锰斑纹。
      红黄泥田|耕作层厚约15厘米，质地壤黏，保水保肥力强，适宜双季稻。
    河沙泥
      河沙泥田|河流冲积物发育，质地沙壤，通透性好，耕作轻松，养分较易流失。
      河潮泥田|河流冲积物发育，土层深厚，灰棕色，团粒结构明显，肥力较高。
  潜育水稻土
    青泥田
      烂泥田|终年积水，泥脚深，还原性强，亚铁反应明显，需开沟排水。
      青夹泥|剖面中部有青灰色潜育层，通气不良，宜水旱轮作。
  淹育水稻土
    浅麻沙泥
      浅麻沙泥田|花岗岩风化物发育，含沙多，土层薄，保水力弱。
红壤
  典型红壤
    黏红土
      厚层黏红土|第四纪红色黏土发育，土层深厚，酸性强，心土层呈网纹状。
      薄层黏红土|坡地侵蚀较重，表土层不足10厘米，有机质含量低。
    麻沙红土
      厚层麻沙红土|花岗岩风化物发育，含石英沙粒，疏松透水，易受冲刷。
  黄红壤
    板页岩黄红土
      中层板页岩黄红土|板页岩风化物发育，夹半风化岩片，呈黄棕色，微酸性。
紫色土
  酸性紫色土
    酸紫沙土
      厚层酸紫沙土|紫色砂页岩风化物发育，颜色暗紫，磷钾丰富，石灰反应无。
  石灰性紫色土
    灰紫泥土
      中层灰紫泥土|紫色页岩风化物发育，有石灰反应，质地黏壤，宜种油菜和柑橘。
潮土
  典型潮土
    沙潮土
      菜园沙潮土|河漫滩沉积物发育，长期种菜，表层疏松肥沃，地下水位高。
`

function parseSoils(lines: string[], indent = ''): Soil[] {
  const isOnLevel = (line: string) => line.startsWith(indent) && line[indent.length] !== ' '
  return lines.flatMap((line, index) => {
    if (!isOnLevel(line)) return []
    const [name = '', description] = line.trim().split('|')
    if (description) return { name, description }
    const nextLines = lines.slice(index + 1)
    const nextIndex = nextLines.findIndex(isOnLevel)
    return {
      name,
      children: parseSoils(
        nextIndex < 0 ? nextLines : nextLines.slice(0, nextIndex),
        `${indent}  `,
      ),
    }
  })
}

export const soils = parseSoils(soilText.trim().split('\n'))

const soilPathsOf = (soil: Soil): string[][] =>
  soil.children
    ? soil.children.flatMap(soilPathsOf).map((path) => [soil.name, ...path])
    : [[soil.name]]

/** For each soil series, the names from its order down to the series. */
export const soilPaths = soils.flatMap(soilPathsOf)
