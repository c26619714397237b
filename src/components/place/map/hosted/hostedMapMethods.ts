/** Plot record of the hosted map. For example, `dkbm` is the plot's code and `scmjm` its area in mu. */
export type HostedPlot = { dkbm: string } & Record<string, unknown>

export interface HostedPoint {
  /** Longitude and latitude, WGS-84. */
  jd: number | string
  wd: number | string
  /** Set only for a stored sample point. */
  id?: string
}

interface HostedMapMethods {
  /** Reloads the plots or points on the map. */
  reload: () => void
  /**
   * Shows the user's position and heading; without coordinates only the heading changes. `follow` moves the map to the
   * user.
   */
  showUser: (
    longitude?: number | string,
    latitude?: number | string,
    heading?: number | string,
    follow?: boolean,
  ) => void
}

/**
 * Methods that a page may call on `PlotCheckMap`. Until the hosted page has loaded, only `showRegion` has an effect.
 */
export interface PlotCheckMapMethods extends HostedMapMethods {
  /** Shows a region as soon as the map is ready. */
  showRegion: (code: string) => void
  /** Lets the user draw a new plot. */
  draw: (active?: boolean) => void
  /** Shows changes that the server has already stored; `plots` is a JSON array as a string. */
  applyChanges: (kind: 'modifyDK' | 'deleteDK', plots: string) => void
}

/** Methods that a page may call on `CensusPointMap`. */
export interface CensusPointMapMethods extends HostedMapMethods {
  showRegion: (code: number | string) => void
  /** Lets the user place a new point. */
  placePoint: (active?: boolean) => void
}
