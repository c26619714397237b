/**
 * Parses an outline from a trading record into rings of [longitude, latitude]. The record stores each corner as
 * "latitude:longitude", joins the corners of a ring with ";", and joins rings with ",".
 */
export const parseOutlineRings = (text: string): [number, number][][] =>
  text
    .split(',')
    .map((ring) =>
      ring.split(';').flatMap((corner): [number, number][] => {
        const [latitude, longitude] = corner.split(':').map(Number)
        return latitude && longitude ? [[longitude, latitude]] : []
      }),
    )
    .filter((ring) => ring.length)
