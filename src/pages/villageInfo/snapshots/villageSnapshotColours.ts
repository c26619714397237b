/** Red, green and blue of the kinds that stand out. */
const colours: Partial<Record<string, string>> = {
  旅游景点: '255, 142, 142',
  集市作坊: '93, 173, 255',
  乡村体验: '0, 225, 0',
  学校: '255, 0, 255',
  地名标志: '255, 125, 0',
  名胜古迹: '0, 0, 255',
}

/** How a snapshot's kind is written in the village's list: dark words on a ground of its colour. */
export const kindColours = (kind: string) => ({
  color: 'var(--text-strong)',
  background: `rgba(${colours[kind] ?? '0, 0, 0'}, 0.2)`,
})
