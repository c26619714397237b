/**
 * Returns the rings of a boundary, longitude first. Trading records store corners as "latitude:longitude" joined by
 * ";", and rings joined by ",".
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
