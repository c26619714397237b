/** The groups of the function menu. `code` is the system type whose shortcut leads there. */
export const menuGroups = [
  { code: '1', title: '农村管理系列', ground: '#DEFFF8' },
  { code: '2', title: '生产经营系列', ground: '#D9E7FF' },
  { code: '3', title: '农村服务系列', ground: '#FFEEE3' },
  { code: '4', title: '行业作业平台', ground: '#EEF1FF' },
  { code: '5', title: '大模型智能体', ground: '#E6E7FF' },
  { code: '6', title: '数据采集管理', ground: '#FFECE9' },
  { code: '7', title: '数据资源开发', ground: '#DEDEFF' },
  { code: '8', title: '涉农智能硬件', ground: '#FFE5CD' },
]
