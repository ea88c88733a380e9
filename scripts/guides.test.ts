import { readdirSync, readFileSync } from 'node:fs'

const files = ['src', 'server', 'scripts', 'e2e'].flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => `/${folder}/${file.replaceAll('\\', '/')}`),
)
const guides = ['/README.md', '/ARCHITECTURE.md', ...files.filter((file) => file.endsWith('/README.md'))]
const read = (file: string) => readFileSync(`.${file}`, 'utf8')
const code = files.filter((file) => /\.(tsx?|mjs)$/.test(file)).map(read)
const words = new Set([...files, ...code].flatMap((text) => text.split(/\W+/)))

/** A path must lead to a file or a folder; of anything else the code must have each word. */
const isThere = (name: string) =>
  /^\w[\w./]*\/|\.tsx?$/.test(name)
    ? files.some((file) => `${file}/`.includes(`/${name}`))
    : name.split(/\W+/).every((word) => words.has(word))

test('the guides name nothing that has gone', () => {
  const names = guides.flatMap((guide) =>
    [...read(guide).matchAll(/`([\w/][^`\n]*)`/g)].map(([, name = '']) => ({ guide, name })),
  )
  expect(names.filter(({ name }) => !isThere(name))).toEqual([])
})
