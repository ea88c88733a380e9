import { checks } from './check'
import { findOrInstallChromium } from './chromium'
import { checkAndroidRelease } from './androidReleaseCheck'
import { run, runBuffered, runSteps } from './run'
import { buildWeb } from './webBuild'

const [testKind, ...jestArgs] = process.argv.slice(2)

/**
 * Runs Jest, then retries the failed test files one at a time, because many tests use real connections, which can time
 * out on a busy machine.
 */
async function runJest(projects: string[], args: string[] = [], workers = '90%') {
  const runTests = (options: string[]) =>
    run('jest', [...options, ...args, '--selectProjects', ...projects], { CHROMIUM_PATH: process.env.CHROMIUM_PATH })
  if (await runTests([`--maxWorkers=${workers}`])) return true
  console.log('\nRetrying the failed test files, one at a time')
  return runTests(['--maxWorkers=1', '--onlyFailures'])
}

/** Runs fewer test files at once than there are cores, because each starts a browser with several processes. */
const runBrowserTests = (args: string[] = []) => runJest(['e2e'], args, '75%')

/** `npm test unit` runs only the unit tests. `npm test` runs everything that must pass before a change is merged. */
if (testKind && testKind !== 'e2e') void runSteps([{ name: testKind, work: () => runJest([testKind], jestArgs) }])
else {
  process.env.CHROMIUM_PATH = findOrInstallChromium()
  const bundle = { name: 'browser bundle', work: buildWeb }
  void runSteps(
    testKind
      ? [bundle, { name: 'browser tests', work: () => runBrowserTests(jestArgs) }]
      : [
          [...checks, bundle],
          [
            { name: 'Android release', work: checkAndroidRelease },
            { name: 'outages', work: () => runBuffered('tsx', ['scripts/outages.ts', '--count', '30', '--seed', '1']) },
            { name: 'drift', work: () => runBuffered('tsx', ['scripts/drift.ts', '--minutes', '4', '--seed', '1']) },
          ],
          { name: 'tests', work: () => runJest(['unit', 'ui', 'phone']) },
          { name: 'browser tests', work: () => runBrowserTests() },
        ],
  )
}
