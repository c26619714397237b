export const isNaturalPerson = (nature: string | undefined) => nature === '自然人'
/** Whether an entity is identified by a person's identity card instead of a business licence. */
export const isIdentifiedByCard = (nature: string | undefined) =>
  isNaturalPerson(nature) || nature === '农村承包经营户'
