import { run, runSteps } from './run'

/** Types for phone and browser, whatever thinks without what draws, imports and other lint rules, format. */
export const checks = [
  { name: 'types of the browser build', work: () => run('tsc', ['-p', 'tsconfig.web.json']) },
  { name: 'types of the phone build', work: () => run('tsc', ['-p', 'tsconfig.phone.json']) },
  { name: 'logic without views', work: () => run('tsc', ['-p', 'tsconfig.logic.json']) },
  { name: 'lint', work: () => run('oxlint', ['--type-aware', '--deny-warnings']) },
  { name: 'format', work: () => run('prettier', ['--check', '--cache', '--log-level', 'warn', '.']) },
]

if (require.main === module) void runSteps(checks)
