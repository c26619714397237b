/*
 * Serves a user's applications for projects, the files attached to them and their PDF forms.
 * Applications are not stored as records: their ids are derived from project and user, and
 * `supplyRegistrations` tells whether one exists. The routes that take an application id go
 * through `findOwnProject`, which turns it back into a project or throws. Uploaded files live in
 * one shared array and point to their application through `glid`.
 */
import type { FastifyRequest } from 'fastify'
import { createListData } from '../core/listing'
import { type Feature, readParams, requireUser } from '../core/platform'
import { createId, ok, RequestError } from '../core/reply'
import { createSamplePdf } from '../data/samplePdf'
import {
  applicationDocuments,
  type Material,
  materialKinds,
  storeDocuments,
  supplyRegistrations,
} from '../data/supplyApplications'
import { projects, type SampleProject } from '../data/trades'

/** "0" initial, "1" no deal, "2" and "3" deal made. */
const statusOf = (project: SampleProject) => {
  // Some projects have no `xzzt`; they count as 0 and thus as initial.
  const state = 'xzzt' in project ? Number(project.xzzt) : 0
  // States outside the table fall back to '0': 6 gives '3', while 5 gives '0'.
  return { 1: '1', 2: '2', 6: '3' }[state] ?? '0'
}

/** An application's id: the project's id and the last digit of the user's. */
const getApplicationId = (userId: string, { id }: SampleProject) => `${id}${userId.slice(-1)}`

/**
 * Takes the user first, because the list passes only the project to the converter. The
 * application's id fills both `lrfid` and `lrfsqId`, and the project's own id moves to `tdjyqId`.
 */
const createOutputConverter = (userId: string) => (project: SampleProject) => {
  const applicationId = getApplicationId(userId, project)
  return {
    ...project,
    tdjyqId: project.id,
    projectStatus: statusOf(project),
    lrfid: applicationId,
    lrfsqId: applicationId,
    cjjg: 'gpdj' in project ? project.gpdj : '',
    cjjgdwText: 'tdjydwText' in project ? project.tdjydwText : '',
  }
}

/** Returns an application's project; throws unless the application is the user's own. */
function findOwnProject(request: FastifyRequest, id = '') {
  const { userId } = requireUser(request)
  // Rebuilds the id for each project instead of cutting the given one apart. For a user whose id
  // ends in 7, project '12' matches '127'.
  const project = projects.find((each) => getApplicationId(userId, each) === id)
  // The derived id holds just one digit of the user's id, so the registration must be checked as
  // well.
  if (!project || !supplyRegistrations.has(userId, project))
    throw new RequestError('申请记录不存在')
  return project
}

const formPaths = [
  '/portal/api/wordPdf/lq/lrf/mh/pdfDomnload',
  '/portal/api/wordPdf/zjd/lrf/mh/pdfDomnload',
  '/portal/api/wordPdf/jyxzc/lrf/mh/pdfDomnload',
  '/portal/api/tJyglLrfsq/getSQB',
]

/** Serves applications for projects at a listed price, and their documents. */
export const addSupplyApplicationRoutes: Feature = (platform) => {
  // Runs once, when the routes are added; the names are used later for the request and contract
  // files.
  const documentNames = storeDocuments()

  platform.get('/portal/api/mh/tJyglJyxxTdjyq/app/getXmListByUser', (request) => {
    const { userId } = requireUser(request)
    // Projects with `lzjyfs` 1 are left out even if the user is registered for them.
    const isOwnApplication = (project: SampleProject) =>
      project.lzjyfs !== 1 && supplyRegistrations.has(userId, project)
    const customFilters = {
      search: ({ xmmc }: SampleProject, text: string) => xmmc.includes(text),
      // '0' lets all through, '2' keeps projects with a deal, and other values keep those without
      // one. For status '1' and a project in state '3', true is compared with false and the
      // project is dropped.
      statusAo: (project: SampleProject, status: string) =>
        status === '0' || ['2', '3'].includes(statusOf(project)) === (status === '2'),
    }
    // The person is left undefined because the filter and the converter already hold the user's
    // id.
    return ok(
      createListData(
        projects,
        { isListed: isOwnApplication, customFilters },
        readParams(request),
        undefined,
        createOutputConverter(userId),
      ),
    )
  })

  platform.get('/portal/api/proAttachmentConfig/getFjList', () => ok(materialKinds))
  platform.get('/portal/api/proAttachmentFile/list', (request) => {
    const { glid } = readParams(request)
    // Called for its error alone: it stops the request before another user's files are listed.
    findOwnProject(request, glid)
    const rows = applicationDocuments.filter((material) => material.glid === glid)
    return ok({ rows, total: rows.length })
  })
  platform.post('/portal/api/proAttachmentFile', (request) => {
    const { glid = '', fId = '', flxmc = '', fileName = '', fileSize = '' } = readParams(request)
    findOwnProject(request, glid)
    // A file needs a name and one of the known kinds; `flxmc` is stored as sent.
    if (!fileName || !materialKinds.some(({ id }) => id === fId))
      throw new RequestError('资料类型有误')
    const material: Material = { id: createId(), fId, flxmc, fileName, fileSize, glid }
    applicationDocuments.push(material)
    return ok(material)
  })
  platform.delete('/portal/api/proAttachmentFile/deleteById', (request) => {
    // The file is looked up first because the request names only the file; its stored `glid` then
    // leads to the application whose owner may delete it.
    const material = applicationDocuments.find(({ id }) => id === readParams(request).id)
    if (!material) throw new RequestError('文件不存在或已被删除')
    findOwnProject(request, material.glid)
    // Removes the file in place, so the other routes, which read the same array, no longer find
    // it.
    applicationDocuments.splice(applicationDocuments.indexOf(material), 1)
    return ok()
  })
  platform.get('/portal/api/mh/tJyglJygl/app/getJyglFjByLrf', (request) => {
    const { lrfsqId = '' } = readParams(request)
    const project = findOwnProject(request, lrfsqId)
    const status = statusOf(project)
    const submittedMaterials = applicationDocuments.filter(({ glid }) => glid === lrfsqId)
    // The first kind labels the request file, so the order of `materialKinds` matters.
    const [kind] = materialKinds
    const defaultFile = { id: '1', fId: kind!.id, flxmc: kind!.name, fileSize: '1200' }
    // Once the status has left '0', the request file heads the list; before that only the uploads
    // are shown.
    const files =
      status === '0'
        ? submittedMaterials
        : [{ ...defaultFile, fileName: documentNames.request }, ...submittedMaterials]
    // The contract appears only with status '3', and `flxmc` is renamed to `fLxmc` in the file
    // list.
    return ok({
      projectStatus: status,
      infoSign: project.id.endsWith('3') ? '二次转让' : '',
      htFileList: status === '3' ? [{ fileName: documentNames.contract }] : [],
      lrfsqFileList: files.map(({ flxmc, ...file }) => ({ ...file, fLxmc: flxmc })),
    })
  })

  // The four paths share one handler and return the same form.
  for (const path of formPaths)
    platform.get(path, (request, reply) => {
      // Throws before the PDF is made if the application is not the user's own.
      const { xmmc, xmid } = findOwnProject(request, readParams(request).lrfid)
      const form = createSamplePdf('受让资格审批表', [
        xmmc,
        `项目编号：${xmid}`,
        '审批意见：待审核',
      ])
      return reply.type('application/pdf').send(form)
    })
}
