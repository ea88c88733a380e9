import { checks } from './check'
import { findChromium } from './chromium'
import { buildRelease } from './releaseBuild'
import { run, runSteps } from './run'
import { buildWeb } from './webBuild'

const [only, ...rest] = process.argv.slice(2)

/**
 * Many tests play over real connections. What fails is played once more alone, and said so: a machine that was held up
 * tells nothing about the app.
 */
async function jest(projects: string[], args: string[] = [], workers = '90%') {
  const play = (how: string[]) =>
    run('jest', [...how, ...args, '--selectProjects', ...projects], { CHROMIUM_PATH: process.env.CHROMIUM_PATH })
  if (await play([`--maxWorkers=${workers}`])) return true
  console.log('\nOnce more, one after another: what has failed')
  return play(['--maxWorkers=1', '--onlyFailures'])
}

/** Each file has a browser of its own: with more of them at once they wait for each other. */
const browserRun = (args: string[] = []) => jest(['e2e'], args, '4')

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
          { name: 'tests', work: () => jest(['unit', 'ui', 'phone']) },
          { name: 'evenings', work: () => run('tsx', ['scripts/evenings.ts', '--count', '30', '--seed', '1']) },
          { name: 'lived through', work: () => run('tsx', ['scripts/lived.ts', '--minutes', '4', '--seed', '1']) },
          { name: 'browser run', work: () => browserRun() },
        ],
  )
}
