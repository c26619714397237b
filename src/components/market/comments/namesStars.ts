/** A directive for the kit's rating: its stars have no names. */
export const vNamesStars = (rate: HTMLElement) =>
  rate
    .querySelectorAll('[role=radio]')
    .forEach((star, index) => (star.ariaLabel = `${index + 1}星`))
