/**
 * Returns a function that appends the index of a seat or card slot to an event name. The names are cached, because
 * building one takes longer than emitting the event, and each street emits dozens of events.
 */
export function createEventNameGetter<Event extends string>(event: Event) {
  const names: `${Event}_${number}`[] = []
  return (index: number) => (names[index] ??= `${event}_${index}`)
}
