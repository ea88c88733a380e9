import { spawn } from 'node:child_process'

type Environment = Record<string, string | undefined>

/**
 * Runs a command from `node_modules` and returns whether the command succeeded. Prints the output, unless
 * `capturedOutput` is given to collect the output.
 */
function runCommand(command: string, args: string[], env: Environment, capturedOutput?: Buffer[]) {
  return new Promise<boolean>((done) => {
    const output = capturedOutput ? 'pipe' : 'inherit'
    const child = spawn('npx', ['--no-install', command, ...args], {
      stdio: ['ignore', output, output],
      env: { ...process.env, ...env },
      shell: process.platform === 'win32',
    })
    for (const stream of [child.stdout, child.stderr]) stream?.on('data', (part: Buffer) => capturedOutput?.push(part))
    child.on('error', () => done(false))
    child.on('close', (code) => done(code === 0))
  })
}

export const run = (command: string, args: string[] = [], env: Environment = {}) => runCommand(command, args, env)

/** Runs a command and prints its output only if it fails. */
export async function runQuietly(command: string, args: string[], env: Environment = {}) {
  const outputParts: Buffer[] = []
  const passed = await runCommand(command, args, env, outputParts)
  if (!passed) process.stderr.write(Buffer.concat(outputParts))
  return passed
}

export type Step = { name: string; work: () => Promise<boolean> }

/** Runs the steps one after another and exits the process at the first failure. */
export async function runSteps(steps: Step[]) {
  for (const { name, work } of steps) {
    const start = Date.now()
    console.log(`\n== ${name}`)
    const passed = await work()
    console.log(`== ${name}: ${passed ? 'passed' : 'FAILED'} in ${((Date.now() - start) / 1000).toFixed(1)} s`)
    if (!passed) process.exit(1)
  }
}
