import { getApplicantEntity } from '@/api/money/subsidyCalls'
import { certificationOf, loadCurrentEntity } from '@/api/people/currentEntity'
import { useUserStore } from '@/store/useUserStore'
import { isSameId } from '@/utils/isSameId'
import { applicantOf } from './subsidyDraft'

/**
 * Loads the applicant's details from the user's certified business entity; null if there is none. If the login data
 * already names a certified entity, its details are requested in parallel, to save time.
 */
export async function loadKnownApplicant() {
  const user = useUserStore()
  const likely = user.company_auth_info.jyztShzt === '1' ? user.jyztId : ''
  const [entity, early] = await Promise.all([
    loadCurrentEntity(),
    likely ? getApplicantEntity(likely).catch(() => undefined) : undefined,
  ])
  if (!entity) throw new Error('Nobody tells who he is')
  if (certificationOf(entity) !== 'passed') return { code: 200, data: null }
  const isRight = early?.code === 200 && isSameId(entity.businessId, likely)
  const { data, ...reply } = isRight ? early : await getApplicantEntity(entity.businessId)
  return { ...reply, data: data && applicantOf(data) }
}
