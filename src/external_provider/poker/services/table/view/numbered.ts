/**
 * The names of an event for each seat or card slot. They are kept, because a street sends dozens of them and building a
 * text costs more than sending it.
 */
export function numbered<Event extends string>(event: Event) {
  const names: `${Event}_${number}`[] = []
  return (place: number) => (names[place] ??= `${event}_${place}`)
}
