import { defineStore } from 'pinia'

const startFields = [
  'username',
  'sex',
  'job',
  'birthday',
  'phone',
  'education',
  'personal_photo',
  'identification',
  'opposite',
  'front',
  'project_name',
  'project_address',
  'amount',
  'start_time',
  'is_concat',
  'remark',
  'xzqh',
  'address',
  'resources',
  'projectIntroduce',
  'operationDuration',
  'jd',
  'wd',
  'id',
  'code',
  'agriculturalProducts',
  'resourceAsset',
  'humanResources',
]

/** A region of the project's address: name and code. */
interface ChosenRegion {
  text: string
  value: string
}

const rowsIn = (text: string | undefined) => (text ? (JSON.parse(text) as object[]) : [])

/** The project of a returning worker, filled in over several pages until it is sent. */
export const useBackHomeStore = defineStore('backHome', {
  state: () => ({
    formData: Object.fromEntries(startFields.map((field) => [field, ''])) as Record<string, string>,
    codeList: [] as ChosenRegion[],
    /** Labels by `dictCode`. */
    resourceCateMap: new Map<string, string>(),
    humanJobMap: new Map<string, string>(),

    // Not used by the app itself; kept for code outside the app.
    resourceCateList: [] as object[],
  }),

  getters: {
    getAgriculturalProducts: (state) => rowsIn(state.formData.agriculturalProducts),
    getResourceAsset: (state) => rowsIn(state.formData.resourceAsset),
    getHumanResources: (state) => rowsIn(state.formData.humanResources),
    getProjectName: (state) => state.formData.project_name?.split(',')[0] ?? '',
    getProjectCate: (state) => state.formData.project_name ?? '',
    getCodeList: (state) => state.codeList.map(({ value }) => value),
    getResourceCateMap: (state) => state.resourceCateMap,
    getHumanJobMap: (state) => state.humanJobMap,

    // Not used by the app itself; kept for code outside the app.
    getResourceCateList: (state) => state.resourceCateList,
  },

  actions: {
    SET_FORMDATA({ label, value }: { label: string; value: string }) {
      this.formData[label] = value
    },
    RESET_FORMDATA() {
      for (const field of Object.keys(this.formData)) this.formData[field] = ''
    },
    SET_CODELIST(regions: ChosenRegion[]) {
      this.codeList = regions
    },
    SET_RESOURCE_CATE_MAP(labels: Map<string, string>) {
      this.resourceCateMap = labels
    },
    SET_HUMAN_JOP_MAP(labels: Map<string, string>) {
      this.humanJobMap = labels
    },
    SET_RESOURCE_CATE_LIST(entries: object[]) {
      this.resourceCateList = entries
    },
  },
})
