import { spawn } from 'node:child_process'

type Environment = Record<string, string | undefined>

/** Runs a command of this project to its end and gives whether it succeeded. Its output is shown, unless it is caught. */
function runTo(command: string, args: string[], env: Environment, caught?: Buffer[]) {
  return new Promise<boolean>((done) => {
    const output = caught ? 'pipe' : 'inherit'
    const child = spawn('npx', ['--no-install', command, ...args], {
      stdio: ['ignore', output, output],
      env: { ...process.env, ...env },
      shell: process.platform === 'win32',
    })
    for (const stream of [child.stdout, child.stderr]) stream?.on('data', (part: Buffer) => caught?.push(part))
    child.on('error', () => done(false))
    child.on('close', (code) => done(code === 0))
  })
}

export const run = (command: string, args: string[] = [], env: Environment = {}) => runTo(command, args, env)

/** For talkative commands: what they say counts only when they fail. */
export async function runQuietly(command: string, args: string[], env: Environment = {}) {
  const said: Buffer[] = []
  const passed = await runTo(command, args, env, said)
  if (!passed) process.stderr.write(Buffer.concat(said))
  return passed
}

export type Step = { name: string; work: () => Promise<boolean> }

/** Runs the steps one after another and stops the program at the first that fails. */
export async function runSteps(steps: Step[]) {
  for (const { name, work } of steps) {
    const start = Date.now()
    console.log(`\n== ${name}`)
    const passed = await work()
    console.log(`== ${name}: ${passed ? 'passed' : 'FAILED'} in ${((Date.now() - start) / 1000).toFixed(1)} s`)
    if (!passed) process.exit(1)
  }
}
