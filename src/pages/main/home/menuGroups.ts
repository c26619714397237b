/** Groups of the function menu. `code`: the menu category whose shortcut scrolls to the group. */
export const menuGroups = [
  { code: '1', title: '农村管理系列', backgroundColor: 'var(--menu-mint)' },
  { code: '2', title: '生产经营系列', backgroundColor: 'var(--menu-sky)' },
  { code: '3', title: '农村服务系列', backgroundColor: 'var(--menu-apricot)' },
  { code: '4', title: '行业作业平台', backgroundColor: 'var(--menu-mist)' },
  { code: '5', title: '大模型智能体', backgroundColor: 'var(--menu-lilac)' },
  { code: '6', title: '数据采集管理', backgroundColor: 'var(--menu-rose)' },
  { code: '7', title: '数据资源开发', backgroundColor: 'var(--menu-violet)' },
  { code: '8', title: '涉农智能硬件', backgroundColor: 'var(--menu-peach)' },
]
