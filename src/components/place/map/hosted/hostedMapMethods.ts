/** A plot as the hosted map has it, for example with `dkbm`, its code, and `scmjm`, its area in mu. */
export type HostedPlot = { dkbm: string } & Record<string, unknown>

export interface HostedPoint {
  /** Longitude and latitude, WGS-84. */
  jd: number | string
  wd: number | string
  /** Of a stored sample point. */
  id?: string
}

interface HostedMapMethods {
  /** Loads what the map shows once more. */
  reload: () => void
  /** Where the user is and looks; without coordinates only the heading changes. `follow` moves the map there. */
  showUser: (
    longitude?: number | string,
    latitude?: number | string,
    heading?: number | string,
    follow?: boolean,
  ) => void
}

/** What a page may call on `PlotCheckMap`. Commands count from about a second after it has opened. */
export interface PlotCheckMapMethods extends HostedMapMethods {
  /** Shows a region, as soon as the map can. */
  showRegion: (code: string) => void
  /** Lets the user draw a new plot. */
  draw: (active?: boolean) => void
  /** Takes over changes that the server has stored; `plots` is the JSON text of a list. */
  takeOver: (kind: 'modifyDK' | 'deleteDK', plots: string) => void
}

/** What a page may call on `CensusPointMap`. */
export interface CensusPointMapMethods extends HostedMapMethods {
  showRegion: (code: number | string) => void
  /** Lets the user place a new point. */
  placePoint: (active?: boolean) => void
}
