/** Entities identified by a person's identity card instead of a business licence. */
export const isNaturalPerson = (nature: string | undefined) => nature === '自然人'
export const isIdentifiedByCard = (nature: string | undefined) =>
  isNaturalPerson(nature) || nature === '农村承包经营户'
