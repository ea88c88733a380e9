import { checks } from './check'
import { findChromium } from './chromium'
import { buildRelease } from './releaseBuild'
import { run, runSteps } from './run'
import { buildWeb } from './webBuild'

const [only, ...rest] = process.argv.slice(2)

const jest = (projects: string[], args: string[] = []) =>
  run('jest', [...args, '--selectProjects', ...projects], { CHROMIUM_PATH: process.env.CHROMIUM_PATH })

// Each file has a browser of its own: with more of them at once they wait for each other.
const runOne = (project: string, args: string[] = []) =>
  jest([project], project === 'e2e' ? ['--maxWorkers=3', ...args] : args)

/** "npm test unit" runs one kind of tests, "npm test" all that must hold before a change lands. */
if (only) {
  if (only === 'e2e') process.env.CHROMIUM_PATH = findChromium()
  const build = only === 'e2e' ? [{ name: 'browser bundle', work: buildWeb }] : []
  void runSteps([...build, { name: only, work: () => runOne(only, rest) }])
} else {
  process.env.CHROMIUM_PATH = findChromium()
  void runSteps([
    ...checks,
    { name: 'browser bundle', work: buildWeb },
    { name: 'Android release', work: buildRelease },
    { name: 'tests', work: () => jest(['unit', 'ui']) },
    { name: 'browser run', work: () => runOne('e2e') },
  ])
}
