/**
 * Returns two characters for a product without a picture. If the second-level class has a short name, the first-level
 * one fills in.
 */
export function cropLetters({ classify1, classify2 }: { classify1?: string; classify2?: string }) {
  const [first, second] = [[...(classify1 ?? '')], [...(classify2 ?? '')]]
  return [0, 1].map((place) => second[place] ?? first[place] ?? '').join('')
}
