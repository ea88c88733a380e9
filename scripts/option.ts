/** Returns the number after `--name` on the command line, or `defaultValue` if the option is missing. */
export const getNumberOption = (name: string, defaultValue: number) => {
  const place = process.argv.indexOf(`--${name}`)
  return place < 0 ? defaultValue : Number(process.argv[place + 1])
}
