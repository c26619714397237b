/** Two characters for a product without a picture. Where the second level's name is too short, the first helps out. */
export function cropLetters({ classify1, classify2 }: { classify1?: string; classify2?: string }) {
  const [first, second] = [[...(classify1 ?? '')], [...(classify2 ?? '')]]
  return [0, 1].map((place) => second[place] ?? first[place] ?? '').join('')
}
