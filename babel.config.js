// In tests, turns `import()` into `require()`, because Jest can't run native dynamic imports.
module.exports = (api) => ({
  presets: ['babel-preset-expo'],
  plugins: api.env('test') ? ['@babel/plugin-transform-dynamic-import'] : [],
})
