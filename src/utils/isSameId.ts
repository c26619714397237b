type Id = string | number | null | undefined

/** Whether two ids are equal. Ids arrive as strings or as numbers. A missing id matches nothing. */
export const isSameId = (one: Id, other: Id) => !!one && String(one) === String(other)
