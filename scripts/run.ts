import { spawn } from 'node:child_process'

/** Runs a command of this project to its end; its output is shown. Gives whether it succeeded. */
export function run(
  command: string,
  args: string[] = [],
  env: Record<string, string | undefined> = {},
): Promise<boolean> {
  return new Promise((done) => {
    const child = spawn('npx', ['--no-install', command, ...args], {
      stdio: ['ignore', 'inherit', 'inherit'],
      env: { ...process.env, ...env },
      shell: process.platform === 'win32',
    })
    child.on('error', () => done(false))
    child.on('exit', (code) => done(code === 0))
  })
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
