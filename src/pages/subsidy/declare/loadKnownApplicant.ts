import { getApplicantEntity } from '@/api/money/subsidyCalls'
import { certificationOf, loadCurrentEntity } from '@/api/people/currentEntity'
import { useUserStore } from '@/store/useUserStore'
import { isSameId } from '@/utils/isSameId'
import { applicantOf } from './subsidyDraft'

/**
 * Loads the applicant's details from the user's business entity. `data` is null if the entity isn't certified. If it is
 * certified according to the login data, its details are requested while the certification is checked, to save time.
 */
export async function loadKnownApplicant() {
  const user = useUserStore()
  const expectedEntityId = user.company_auth_info.jyztShzt === '1' ? user.jyztId : ''
  const [entity, prefetchedReply] = await Promise.all([
    loadCurrentEntity(),
    expectedEntityId ? getApplicantEntity(expectedEntityId).catch(() => undefined) : undefined,
  ])
  if (!entity) throw new Error('Failed to load the current business entity')
  if (certificationOf(entity) !== 'passed') return { code: 200, data: null }
  const isPrefetchUsable =
    prefetchedReply?.code === 200 && isSameId(entity.businessId, expectedEntityId)
  const { data, ...reply } = isPrefetchUsable
    ? prefetchedReply
    : await getApplicantEntity(entity.businessId)
  return { ...reply, data: data && applicantOf(data) }
}
