/** Words and ground of a snapshot's kind, by its group. */
export type GroupColours = Partial<Record<string, { color: string; background: string }>>

const green = { color: '#7fce8f', background: '#e7f6ea' }
const orange = { color: '#fab56b', background: '#fff2e4' }
const red = { color: '#fc8080', background: '#ffeaea' }

/** Among the user's own snapshots. */
export const ownColours: GroupColours = {
  乡村游: green,
  乡村购: orange,
  乡村管理: red,
  乡村食宿: orange,
  宗教场所: green,
}

/** Among everybody's, where one reads on in the sun. A religion gets no colour. */
const offer = { color: 'var(--text-warning)', background: '#fff2e4' }
export const listColours: GroupColours = {
  乡村游: { color: '#0b5fb8', background: '#e8f3ff' },
  乡村购: offer,
  乡村管理: { color: '#c2272b', background: '#ffecec' },
  乡村食宿: offer,
}
