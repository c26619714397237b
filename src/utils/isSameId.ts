type Id = string | number | null | undefined

/** Ids and numbers of people come as texts or as numbers. Who has none yet is nobody's like. */
export const isSameId = (one: Id, other: Id) => !!one && String(one) === String(other)
