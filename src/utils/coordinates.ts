/** [longitude, latitude] in decimal degrees. */
export type LonLat = [number, number]
type Degrees = number | string

// Ellipsoid that the GCJ-02 offset is based on. The axis is in metres.
const semiMajorAxis = 6378245
const eccentricitySquared = 0.006693421622965943

const isFarFromChina = ([lon, lat]: LonLat) =>
  lon < 72.004 || lon > 137.8347 || lat < 0.8293 || lat > 55.8271

const getWave = (amplitude: number, x: number) => (2 / 3) * amplitude * Math.sin(x * Math.PI)

/** Returns the offset of GCJ-02 from WGS-84 at a WGS-84 point, in degrees. */
function getOffset([lon, lat]: LonLat): LonLat {
  const x = lon - 105
  const y = lat - 35
  const root = Math.sqrt(Math.abs(x))
  const ripple = getWave(20, 6 * x) + getWave(20, 2 * x)
  const eastWaves =
    getWave(20, x) + getWave(40, x / 3) + getWave(150, x / 12) + getWave(300, x / 30)
  const northWaves =
    getWave(20, y) + getWave(40, y / 3) + getWave(160, y / 12) + getWave(320, y / 30)
  const east = 300 + x + 2 * y + 0.1 * (x * x + x * y + root) + ripple + eastWaves
  const north = -100 + 2 * x + 3 * y + 0.2 * (y * y + root) + 0.1 * x * y + ripple + northWaves

  const latitude = (lat * Math.PI) / 180
  const curvature = 1 - eccentricitySquared * Math.sin(latitude) ** 2
  const normalRadius = semiMajorAxis / Math.sqrt(curvature)
  const meridianRadius = (normalRadius * (1 - eccentricitySquared)) / curvature
  const toDegrees = 180 / Math.PI
  return [
    (east / (normalRadius * Math.cos(latitude))) * toDegrees,
    (north / meridianRadius) * toDegrees,
  ]
}

function addOffset([lon, lat]: LonLat): LonLat {
  const [east, north] = getOffset([lon, lat])
  return [lon + east, lat + north]
}

export function wgs84ToGcj02(longitude: Degrees, latitude: Degrees): LonLat {
  const point: LonLat = [Number(longitude), Number(latitude)]
  return isFarFromChina(point) ? point : addOffset(point)
}

export function gcj02ToWgs84(longitude: Degrees, latitude: Degrees): LonLat {
  const target: LonLat = [Number(longitude), Number(latitude)]
  if (isFarFromChina(target)) return target
  // Approximates the inverse, which has no closed form: each iteration adds at least two correct digits.
  let [lon, lat] = target
  for (let round = 0; round < 5; round++) {
    const [lonWithOffset, latWithOffset] = addOffset([lon, lat])
    lon += target[0] - lonWithOffset
    lat += target[1] - latWithOffset
  }
  return [lon, lat]
}
