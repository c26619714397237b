import { defineStore } from 'pinia'

const formFields = [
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

/** A region in the project's address, with its name (`text`) and code (`value`). */
interface ChosenRegion {
  text: string
  value: string
}

const parseRows = (text: string | undefined) => (text ? (JSON.parse(text) as object[]) : [])

/** Draft of the project of a worker who returns home. The user fills it in on several pages. */
export const useBackHomeStore = defineStore('backHome', {
  state: () => ({
    formData: Object.fromEntries(formFields.map((field) => [field, ''])) as Record<string, string>,
    codeList: [] as ChosenRegion[],
    /** Labels of dictionary entries, by `dictCode`. */
    resourceCateMap: new Map<string, string>(),
    humanJobMap: new Map<string, string>(),

    // Only code outside the app reads this.
    resourceCateList: [] as object[],
  }),

  getters: {
    getAgriculturalProducts: (state) => parseRows(state.formData.agriculturalProducts),
    getResourceAsset: (state) => parseRows(state.formData.resourceAsset),
    getHumanResources: (state) => parseRows(state.formData.humanResources),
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
