/*
 * Generates 17 news articles for each category in the dictionary. Titles are looked up by
 * `dictCode`, so a category without an entry in `titles` would throw while the module loads. The
 * PDF attachments are stored at load time too, under the same names from which the articles' links
 * are made.
 */
import { getFileUrl, storeFile } from '../core/storedFiles'
import { getDictionary } from './dictionaries'
import { createSamplePdf } from './samplePdf'
import { createSamples } from './samples'

const titles: Record<string, string[]> = {
  ZZBT_NEWS_BTGS: [
    '早稻集中育秧补贴拟发放名单公示',
    '双季稻轮作种植补贴第二批发放结果',
    '油菜扩种补贴镇级审核结果公示',
    '撂荒地复耕复种补贴面积核查公示',
  ],
  ZZBT_NEWS_HNZX: [
    '手机申报种植补贴，三步就能办好',
    '春耕备耕：种子、化肥价格一周行情',
    '农技员下田教你防治稻飞虱',
    '收割机跨区作业服务站开通，免费加水歇脚',
    '晚稻抢插进度过半，育秧中心昼夜供苗',
  ],
  ZZBT_NEWS_ZCJD: [
    '一图看懂：哪些地块可以申报种植补贴',
    '双季稻补贴和耕地地力保护补贴能不能同时领',
    '流转来的土地，补贴该归谁',
  ],
  ZZBT_NEWS_BSZN: ['申报前要准备哪些材料', '现场照片怎么拍才算合格', '审核被退回后怎么办'],
}

const attachmentNames = ['补贴发放名单.pdf', '申报材料清单.pdf']
for (const name of attachmentNames)
  storeFile(
    name,
    createSamplePdf(name.replace('.pdf', ''), ['萱浦乡', '以上信息如有异议，请在七日内反映。']),
  )

const articleHtml = (title: string, photo: string) => `
<p>${title}。各村申报点工作日照常开放，也可以在手机上办理。</p>
<p><img src="${photo}" style="width:900px" /></p>
<p>申报前请先核对地块编码和种植面积，现场照片至少拍一张远景、一张近景。&nbsp;审核和公示结束后，补贴直接打到一卡通。</p>
<table><tr><th>环节</th><th>办理时间</th></tr><tr><td>村级审核</td><td>5个工作日</td></tr><tr><td>镇级公示</td><td>7天</td></tr><tr><td>县级审核</td><td>10个工作日</td></tr></table>
<p>有疑问请到村部咨询，或拨打乡镇农业服务中心电话。</p>`

const regionCodes = ['43000000000000', '43010000000000', '43010000000000', '43020000000000']

export const subsidyNews = getDictionary('种植补贴新闻资讯分类').flatMap(({ dictCode }) =>
  createSamples(`subsidy news ${dictCode}`, 17, (sample) => {
    // The default keeps `photo` a string even if no photo is returned, since both the cover and
    // the article text use it.
    const [photo = ''] = sample.photos(
      sample.pick(['photos/paddy', 'photos/terraces', 'photos/village']),
    )
    // Titles repeat once a category has used them all: with four titles, index 4 gets the first
    // again.
    const title = titles[dictCode]![sample.index % titles[dictCode]!.length]!
    // The content is HTML encoded as a JSON string, so readers must parse it before display.
    // Articles have zero, one or two attachments in turn, joined by commas.
    return {
      id: sample.id,
      type: dictCode,
      title,
      source: sample.pick(['霖渚县农业农村局', '萱浦乡农业综合服务中心', '青禾晚报']),
      viewNum: sample.number(12, 4800),
      cover: sample.index % 4 === 3 ? '' : photo,
      createTime: sample.time(),
      publishTime: sample.time(),
      xzqh: regionCodes[sample.index % regionCodes.length]!,
      content: JSON.stringify(articleHtml(title, photo)),
      fjUrl: attachmentNames
        .slice(0, sample.index % 3)
        .map(getFileUrl)
        .join(),
    }
  }),
)
