import { createRequire } from 'node:module'
import { basename } from 'node:path'
import { runInThisContext } from 'node:vm'
import { build, type Plugin } from 'esbuild'
import type * as App from './App'

type ModuleReplacements = Record<string, unknown>

/** An esbuild plugin that loads only the file names of images, sounds and fonts, not their content. */
const assetNamePlugin: Plugin = {
  name: 'files by name',
  setup(build) {
    build.onLoad({ filter: /\.(png|mp3|ttf)$/ }, ({ path }) => ({
      contents: JSON.stringify({ uri: basename(path), width: 10, height: 10 }),
      loader: 'json',
    }))
  },
}

/**
 * Builds the app for the browser. Returns a function that creates an instance of the app with separate state, as on
 * another phone. Its parameter `modules` replaces libraries by name.
 */
export async function buildAppFactory() {
  const { outputFiles } = await build({
    entryPoints: [`${__dirname}/App.tsx`],
    bundle: true,
    write: false,
    format: 'cjs',
    platform: 'node',
    alias: { 'react-native': 'react-native-web' },
    mainFields: ['browser', 'module', 'main'],
    resolveExtensions: ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.js', '.json'],
    jsx: 'automatic',
    loader: { '.js': 'jsx' },
    plugins: [assetNamePlugin],
    define: { __DEV__: 'false', 'process.env.NODE_ENV': '"production"', 'process.env.EXPO_OS': '"web"' },
    external: ['socket.io-client'],
    logLevel: 'error',
  })
  const runBundle = runInThisContext(`(function (require, module) { ${outputFiles[0]!.text}\n})`, {
    filename: 'app.js',
  })
  const requireModule = createRequire(__filename)
  return (modules: ModuleReplacements = {}) => {
    const module = { exports: {} as typeof App }
    runBundle((name: string) => modules[name] ?? requireModule(name), module)
    return module.exports
  }
}

export type CreateApp = Awaited<ReturnType<typeof buildAppFactory>>
