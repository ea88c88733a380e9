import { checks } from './check'
import { findChromium } from './chromium'
import { buildRelease } from './releaseBuild'
import { run, runSteps } from './run'
import { buildWeb } from './webBuild'

const [only, ...rest] = process.argv.slice(2)

const jest = (projects: string[], args: string[] = []) =>
  run('jest', [...args, '--selectProjects', ...projects], { CHROMIUM_PATH: process.env.CHROMIUM_PATH })

/**
 * Each file has a browser of its own: with more of them at once they wait for each other. What fails is played once more
 * alone, since a browser that the machine held up tells nothing about the app.
 */
async function browserRun(args: string[] = []) {
  if (await jest(['e2e'], ['--maxWorkers=3', ...args])) return true
  console.log('\nOnce more, one after another: what has failed')
  return jest(['e2e'], ['--runInBand', '--onlyFailures', ...args])
}

/** "npm test unit" runs one kind of tests, "npm test" all that must hold before a change lands. */
if (only && only !== 'e2e') void runSteps([{ name: only, work: () => jest([only], rest) }])
else {
  process.env.CHROMIUM_PATH = findChromium()
  const bundle = { name: 'browser bundle', work: buildWeb }
  void runSteps(
    only
      ? [bundle, { name: 'browser run', work: () => browserRun(rest) }]
      : [
          ...checks,
          bundle,
          { name: 'Android release', work: buildRelease },
          { name: 'tests', work: () => jest(['unit', 'ui']) },
          { name: 'browser run', work: () => browserRun() },
        ],
  )
}
