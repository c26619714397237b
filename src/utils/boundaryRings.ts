/**
 * The rings of a boundary as trading records write it: corners as "latitude:longitude" joined by ";",
 * rings by ",". Longitude comes first from here on.
 */
export const boundaryRings = (text: string): [number, number][][] =>
  text
    .split(',')
    .map((ring) =>
      ring.split(';').flatMap((corner): [number, number][] => {
        const [latitude, longitude] = corner.split(':').map(Number)
        return latitude && longitude ? [[longitude, latitude]] : []
      }),
    )
    .filter((ring) => ring.length)
