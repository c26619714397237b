const isEmpty = (value: unknown) => value === undefined || value === null || value === ''

/** Ids have too many digits for a number: different ones may become equal. */
const isSameNumber = (one: unknown, other: unknown) =>
  Number(one) === Number(other) && Math.abs(Number(one)) <= Number.MAX_SAFE_INTEGER

/** Whether two values of a field mean the same. The server may send a typed "112.950000" back as 112.95. */
const isSameValue = (one: unknown, other: unknown) =>
  isEmpty(one) || isEmpty(other)
    ? isEmpty(one) && isEmpty(other)
    : JSON.stringify(one) === JSON.stringify(other) || isSameNumber(one, other)

/**
 * Updates an open form after its record has been loaded again. Fields that the user has changed since `previousRecord`
 * keep the user's values. Returns whether another user has saved values that the form didn't show.
 *
 * `fieldGroups`: fields that are only correct together, such as longitude and latitude. If the user has changed one of
 * them, all keep their values.
 */
export function takeNewValues<Form extends object>(
  form: Form,
  previousRecord: Partial<Form>,
  newRecord: Partial<Form>,
  fieldGroups: (keyof Form)[][] = [],
) {
  const fields = Object.keys(newRecord) as (keyof Form)[]
  const changedFields = fields.filter((field) => !isSameValue(form[field], previousRecord[field]))
  const changedGroups = fieldGroups.filter((group) =>
    group.some((field) => changedFields.includes(field)),
  )
  const keptFields = new Set([...changedFields, ...changedGroups.flat()])
  const hasNewValues = fields.some(
    (field) =>
      !isSameValue(newRecord[field], previousRecord[field]) &&
      !isSameValue(newRecord[field], form[field]),
  )
  for (const field of fields)
    if (!keptFields.has(field)) form[field] = newRecord[field] as Form[typeof field]
  return hasNewValues
}
