/** Canvases, charts and the shapes on maps read no CSS variables: their colours have their names here. */

export const ink = '#000'
export const paper = '#fff'

/** Plots on a map that can be chosen. */
export const plotFill = '#F3AC87'

/** The same on a satellite picture, beside words that call them orange. */
export const freePlotFill = '#FF9A2E'

/** Plots that somebody else, or an earlier choice, holds. */
export const takenPlotFill = '#3C9CFF'

/** The edge of outlines on a map. */
export const outlineEdge = '#34429B'

/** What a village's map shows: the kinds of a layer may have colours of their own. */
export const layerColours = {
  sights: '#37AC54',
  assets: '#0B71BC',
  plans: '#BEA01A',
  listings: '#CA171D',
  homestays: '#67B2FF',
}

/** A farm's money in a ring. */
export const ringColours = { spent: '#6B74FB', earned: '#57D868', nothing: '#eee' }

/** The poster that a harvest is shared with. */
export const posterColours = {
  letters: '#4DD86E',
  text: '#222',
  hint: '#999',
  dashes: '#E3DDDD',
  frame: '#EFEFEF',
}

/** Written into articles, which other programs show as well. */
export const articleColours = { redText: '#F92672', greenGround: '#00ff00', tableLine: '#e0e0e0' }
