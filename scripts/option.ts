/** Returns the number after `--name` on the command line, or `defaultValue` if the option is missing. */
export const getNumberOption = (name: string, defaultValue: number) => {
  const index = process.argv.indexOf(`--${name}`)
  return index < 0 ? defaultValue : Number(process.argv[index + 1])
}
