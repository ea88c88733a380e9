/** Returns a lighter colour, or a darker one for a negative percentage. Accepts six hex digits, with or without "#". */
export function increaseBrightness(colour: string, percent: number): string {
  const digits = colour.replace('#', '')
  const channels = [0, 2, 4].map((start) => {
    const channel = Math.floor(Number.parseInt(digits.slice(start, start + 2), 16) * (1 + percent / 100))
    return Math.min(channel, 255).toString(16).padStart(2, '0')
  })
  return `#${channels.join('')}`
}
