import { runBuffered, runSteps } from './run'

/**
 * The static checks. With `tsconfig.logic.json`, the type check fails if a `.ts` file in `src` or `server` imports a
 * `.tsx` file.
 */
export const checks = [
  { name: 'types of the browser build', work: () => runBuffered('tsc', ['-p', 'tsconfig.web.json']) },
  { name: 'types of the phone build', work: () => runBuffered('tsc', ['-p', 'tsconfig.phone.json']) },
  { name: 'logic imports no views', work: () => runBuffered('tsc', ['-p', 'tsconfig.logic.json']) },
  { name: 'lint', work: () => runBuffered('oxlint', ['--type-aware', '--deny-warnings']) },
  { name: 'format', work: () => runBuffered('prettier', ['--check', '--cache', '--log-level', 'warn', '.']) },
]

if (require.main === module) void runSteps([checks])
