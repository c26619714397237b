import { createVillageSamples, toParagraphs } from './villagePostsSamples'

/** Title, subject of the photo, and text with HTML entities, as the platform's editor stores it. */
const noticeTexts = [
  [
    '关于开展春季森林防火巡查的通知',
    'forest',
    '清明前后进山请勿带火种，各组护林员每天巡查&ldquo;两早一晚&rdquo;。',
  ],
  ['自来水管网检修停水通知', '', '本周四上午八点到下午五点停水，请提前储水。'],
  ['城乡居民基本医疗保险开始缴费', '', '可以在手机上办理&mdash;也可以带身份证到村部代缴。'],
  [
    '秋收农机调度安排公布',
    'paddy',
    '收割机按组轮转，先熟先收。各组的具体日期见正文表格，遇雨顺延。',
  ],
  ['夏季防汛值班电话', 'river', '二十四小时有人接听，发现险情请立即上报。'],
  ['&ldquo;最美庭院&rdquo;评选报名开始', 'village', '每组推荐三户，月底前报到村部。'],
  ['免费白内障筛查进村', '', '县人民医院的医生周六上午在村卫生室坐诊。'],
] as const

const escapeHtml = (html: string) => html.replaceAll('<', '&lt;').replaceAll('>', '&gt;')
const decodeEntities = (text: string) =>
  text.replace(/&\w+;/g, (name) => entityCharacters[name] ?? '')
const entityCharacters: Partial<Record<string, string>> = {
  '&ldquo;': '“',
  '&rdquo;': '”',
  '&mdash;': '—',
}

export const villageNotices = createVillageSamples('village notice', [24, 4], (sample, village) => {
  const [title, photo, text] = noticeTexts[sample.index % noticeTexts.length]!
  const content = toParagraphs([
    decodeEntities(text),
    `请互相转告。${village.name}村民委员会`,
    ...(sample.index % 7 === 3
      ? ['<table><tr><th>组别</th><th>日期</th></tr><tr><td>一组</td><td>9月18日</td></tr></table>']
      : []),
  ])
  return {
    id: sample.id,
    villageId: village.id,
    /** 0: withdrawn. */
    isUp: sample.index % 6 === 5 ? 0 : 1,
    title: decodeEntities(title),
    htmlContent: escapeHtml(`<p>${text}</p>`),
    photoList: photo ? sample.photos(`photos/${photo}`) : [],
    content,
    createTime: sample.index % 5 === 4 ? '' : sample.time(),
    updateTime: sample.time(),
  }
})
