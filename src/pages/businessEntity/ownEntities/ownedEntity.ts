import { watch } from 'vue'
import { getOwnerSummary, type OwnerSummary } from '@/api/people/businessEntityCalls'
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

/** The entity that the tab shows. An empty `id` means that the user has none yet. */
export type OwnedEntity = Partial<OwnerSummary> & { id: string; shzt: string }

async function loadCurrentEntity() {
  const current = await findCurrentEntity()
  if (!current) return { code: 0, data: null }
  const { businessId: id, shzt } = current
  if (!id) return { code: 200, data: { id, shzt } }
  const { code, data } = await getOwnerSummary({ businessId: id })
  return { code, data: data && { ...data, id, shzt } }
}

async function loadOpenedEntity(id: string) {
  const { code, data } = await getOwnerSummary({ businessId: id })
  return { code, data: data && { ...data, id, shzt: String(data.shzt) } }
}

/**
 * The user's current entity, or the one that an administrator has opened. The entity shown becomes the current one for
 * all pages.
 */
export function useOwnedEntity(opened: () => string) {
  const user = useUserStore()
  const entity = useRecord<OwnedEntity>(
    () => (opened() ? loadOpenedEntity(opened()) : loadCurrentEntity()),
    {
      reloadOnShow: true,
      of: () => opened() || user.jyztId,
    },
  )

  function makeCurrent() {
    if (!entity.record.value) return
    const { id } = entity.record.value
    // An entity opened by an administrator is the current one only while it is shown: it isn't stored.
    if (opened()) setCurrentEntity(id)
    else persistCurrentEntity(id)
  }
  watch(entity.record, makeCurrent, { flush: 'sync' })
  // Undoes changes of the current entity by pages above.
  onPageShow(() => opened() && makeCurrent())

  onEvent('selectRefresh', (id) => {
    chooseEntity(id)
    void entity.load()
  })
  // Several pages emit this event, but only a saved homepage contains a contact.
  onEvent('refreshData', (saved) => {
    const { contacts, phoneNumber } = (saved ?? {}) as Record<string, unknown>
    if (!entity.record.value || typeof contacts !== 'string' || typeof phoneNumber !== 'string')
      return
    entity.record.value = { ...entity.record.value, contact: contacts, phone: phoneNumber }
  })
  return entity
}

const stateTexts = { ...certificationLabels, none: '您暂未认证', passed: '您暂未认证' }

/** Returns the status text of an entity that isn't certified. */
export const stateText = (entity: OwnedEntity) => stateTexts[certificationOf(entity)]

/** Whether the user can start a certification: not during a review. */
export const canCertify = (entity: OwnedEntity) => certificationOf(entity) !== 'waiting'

/** Returns why an entity's registers can't be opened; undefined if they can. */
export function closedReason(entity: OwnedEntity) {
  const certification = certificationOf(entity)
  if (entity.id && certification === 'passed') return undefined
  return certification === 'refused' ? certificationLabels.refused : underReviewText
}
