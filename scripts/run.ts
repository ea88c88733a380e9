import { spawn } from 'node:child_process'
import { join } from 'node:path'

type Environment = Record<string, string | undefined>

/**
 * Runs a command from `node_modules` and returns whether the command succeeded. Adds the output to `capturedOutput` or,
 * if that is missing, prints the output.
 */
function runCommand(command: string, args: string[], env: Environment, capturedOutput?: Buffer[]) {
  return new Promise<boolean>((resolve) => {
    const output = capturedOutput ? 'pipe' : 'inherit'
    const child = spawn(join('node_modules/.bin', command), args, {
      stdio: ['ignore', output, output],
      env: { ...process.env, ...env },
      shell: process.platform === 'win32',
    })
    for (const stream of [child.stdout, child.stderr])
      stream?.on('data', (chunk: Buffer) => capturedOutput?.push(chunk))
    child.on('error', (error) => {
      console.error(error.message) // the command couldn't be started, so it printed nothing itself
      resolve(false)
    })
    child.on('close', (code) => resolve(code === 0))
  })
}

export const run = (command: string, args: string[] = [], env: Environment = {}) => runCommand(command, args, env)

/** Runs a command and prints its output in one piece at the end, so that other commands can run at the same time. */
export async function runBuffered(command: string, args: string[], env: Environment = {}, onlyErrors = false) {
  const outputParts: Buffer[] = []
  const passed = await runCommand(command, args, env, outputParts)
  if (!passed || !onlyErrors) process.stdout.write(Buffer.concat(outputParts))
  return passed
}

/** Runs a command and prints its output only if it fails. */
export const runQuietly = (command: string, args: string[], env: Environment = {}) =>
  runBuffered(command, args, env, true)

export type Step = { name: string; work: () => Promise<boolean> }

async function runStep({ name, work }: Step) {
  const start = Date.now()
  const passed = await work()
  console.log(`== ${name}: ${passed ? 'passed' : 'FAILED'} in ${((Date.now() - start) / 1000).toFixed(1)} s`)
  return passed
}

/** Runs the steps one after another, and the steps of a group at the same time. Exits the process after a failure. */
export async function runSteps(steps: (Step | Step[])[]) {
  for (const entry of steps) {
    const group = [entry].flat()
    console.log(`\n== ${group.map(({ name }) => name).join(', ')}`)
    const results = await Promise.all(group.map(runStep))
    if (results.includes(false)) process.exit(1)
  }
}
