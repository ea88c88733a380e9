import { readdirSync, readFileSync } from 'node:fs'

const files = ['src', 'server', 'scripts', 'e2e'].flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => `/${folder}/${file.replaceAll('\\', '/')}`),
)
const guides = ['/README.md', '/ARCHITECTURE.md', ...files.filter((file) => file.endsWith('/README.md'))]
const readGuide = (file: string) => readFileSync(`.${file}`, 'utf8')
const codeFiles = files.filter((file) => /\.(tsx?|mjs)$/.test(file)).map(readGuide)
const words = new Set([...files, ...codeFiles].flatMap((text) => text.split(/\W+/)))

/** Returns whether the file or folder exists or, for a name that isn't a path, whether the code contains its words. */
const existsInCode = (name: string) =>
  /^\w[\w./]*\/|\.tsx?$/.test(name)
    ? files.some((file) => `${file}/`.includes(`/${name}`))
    : name.split(/\W+/).every((word) => words.has(word))

test('every name in backticks in the guides exists in the code', () => {
  const names = guides.flatMap((guide) =>
    [...readGuide(guide).matchAll(/`([\w/][^`\n]*)`/g)].map(([, name = '']) => ({ guide, name })),
  )
  // Check each part of a command such as `npx tsx server/index.ts`.
  expect(names.filter(({ name }) => !name.split(' ').every(existsInCode))).toEqual([])
})
