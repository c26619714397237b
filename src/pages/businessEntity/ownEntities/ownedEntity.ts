import { onScopeDispose, watch } from 'vue'
import {
  type EntityHomepage,
  getOwnerSummary,
  type OwnerSummary,
} from '@/api/people/businessEntityCalls'
import {
  certificationOf,
  chooseEntity,
  findCurrentEntity,
  persistCurrentEntity,
  setCurrentEntity,
} from '@/api/people/currentEntity'
import { onEvent } from '@/app/events'
import { onPageShow } from '@/app/pageHooks'
import { useRecord } from '@/components/page/useRecord'
import { certificationLabels, underReviewText } from '@/components/person/certificationLabels'
import { useUserStore } from '@/store/useUserStore'
import { isSameId } from '@/utils/isSameId'

/** The entity that the "我的" tab shows. An empty `id` means that the user has none yet. */
export type OwnedEntity = Partial<OwnerSummary> & { id: string; shzt: string }

async function loadCurrentEntity() {
  const { jyztId } = useUserStore()
  // Loads both in parallel, because the current entity rarely changes.
  const [current, knownSummary] = await Promise.all([
    findCurrentEntity(),
    jyztId ? getOwnerSummary({ businessId: jyztId }) : undefined,
  ])
  if (!current) return { code: 0, data: null }
  const { businessId: id, shzt } = current
  if (!id) return { code: 200, data: { id, shzt } }
  const { code, data } =
    (isSameId(id, jyztId) && knownSummary) || (await getOwnerSummary({ businessId: id }))
  return { code, data: data && { ...data, id, shzt } }
}

async function loadOpenedEntity(id: string) {
  const { code, data } = await getOwnerSummary({ businessId: id })
  return { code, data: data && { ...data, id, shzt: String(data.shzt) } }
}

/**
 * Loads the user's current entity or, for an administrator, the opened one. The loaded entity becomes the current one
 * for all pages.
 */
export function useOwnedEntity(getOpenedId: () => string) {
  const user = useUserStore()
  const entity = useRecord<OwnedEntity>(
    () => (getOpenedId() ? loadOpenedEntity(getOpenedId()) : loadCurrentEntity()),
    {
      reloadOnShow: true,
      recordKey: () => getOpenedId() || user.jyztId,
    },
  )

  function makeCurrent() {
    if (!entity.record.value) return
    const { id } = entity.record.value
    // An entity opened by an administrator isn't persisted, so a restart of the app doesn't restore it.
    if (getOpenedId()) setCurrentEntity(id)
    else persistCurrentEntity(id)
  }
  watch(entity.record, makeCurrent, { flush: 'sync' })
  // Restores the opened entity as the current one, because pages above may have changed it.
  onPageShow(() => getOpenedId() && makeCurrent())
  // Otherwise, pages outside this tab would act for the entity that the administrator has closed.
  onScopeDispose(() => {
    const { hasLogin, chosenEntityId, company_auth_info: login } = user
    if (getOpenedId() && hasLogin) setCurrentEntity(chosenEntityId || login.jyztId || '')
  })

  onEvent('selectRefresh', chooseEntity)
  // Shows the new contact until the reload has ended. Other pages also emit this event, but without a contact.
  onEvent('refreshData', (savedData) => {
    const { contacts, phoneNumber } = (savedData ?? {}) as Partial<EntityHomepage>
    if (entity.record.value && contacts && phoneNumber)
      entity.record.value = { ...entity.record.value, contact: contacts, phone: phoneNumber }
  })
  return entity
}

const stateTexts = { ...certificationLabels, none: '您暂未认证', passed: '您暂未认证' }

/** Returns the text about the certification state of an entity that isn't certified. */
export const getStateText = (entity: OwnedEntity) => stateTexts[certificationOf(entity)]

/** Whether the user can start a certification: not during a review. */
export const canCertify = (entity: OwnedEntity) => certificationOf(entity) !== 'waiting'

/** Returns why an entity's registers can't be opened; undefined if they can. */
export function getDisabledReason(entity: OwnedEntity) {
  const certification = certificationOf(entity)
  if (entity.id && certification === 'passed') return undefined
  return certification === 'refused' ? certificationLabels.refused : underReviewText
}
