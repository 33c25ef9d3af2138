module.exports = api => {
  const test = api.env('test');
  return {
    presets: ['babel-preset-expo'],
    // Jest can't run `import()`, so tests use `require` instead.
    plugins: test ? ['@babel/plugin-transform-dynamic-import'] : [],
  };
};
