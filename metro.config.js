const path = require('node:path');

const {getConfig} = require('expo/config');
const {getDefaultConfig} = require('expo/metro-config');

const font = require('./assets/font.json');
const {writeLicences} = require('./scripts/licences');

const config = getDefaultConfig(__dirname);
const escaped = text => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

// The stand-in servers, tests and scripts are never part of the app.
const outside = ['backend', 'e2e', 'scripts', 'dist', 'android', 'ios', '.cache'];
config.resolver.blockList = [
  ...outside.map(folder => new RegExp(`^${escaped(path.join(__dirname, folder, path.sep))}`)),
  /\.test\.tsx?$/,
  /\.memory\.ts$/,
].concat(config.resolver.blockList ?? []);

// The program that reads QR codes in browsers, and the licence notices.
config.resolver.assetExts.push('wasm', 'txt');
writeLicences();

// The bundle carries the app configuration and the public settings: after a change of one, no old cache may serve. Without
// the paths in the private part of the configuration, every checkout finds what another has left.
const {exp} = getConfig(__dirname, {isPublicConfig: true});
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify([exp, settings.sort()]);

// Browsers read a script of plain letters sooner, so Thai is written in escapes, and licences, with makers' names in them,
// have a file of their own.
config.transformer.minifierConfig = {
  ...config.transformer.minifierConfig,
  output: {...config.transformer.minifierConfig?.output, comments: false},
};

// A module runs when it is first used, not when somebody names it: most of the app isn't needed at the start.
const {getTransformOptions} = config.transformer;
config.transformer.getTransformOptions = async (...args) => {
  const options = await getTransformOptions?.(...args);
  return {...options, transform: {...options?.transform, inlineRequires: true}};
};

/** What libraries bring along and the app never uses. */
const unused = [
  // A second road to the server, for where the first is missing.
  ['axios', /^\.\/fetch\.js$/],
];

/** The same for browsers, whose addresses are `browserHistory.web.ts`'s. */
const unusedInBrowsers = [
  ['@react-navigation/core', /^\.\/get(PathFromState|StateFromPath)\.js$/],
  // It works out the colours of buttons, badges and see-through headers that aren't ours.
  ['@react-navigation/elements', /^(\.\/HeaderSearchBar\.js|color)$/],
  ['@react-navigation/routers', /^\.\/DrawerRouter\.js$/],
];

config.resolver.resolveRequest = (context, name, platform) => {
  // "app-font/Bold" is the file that assets/font.json names: the font is one setting for browser and phones.
  if (name.startsWith('app-font/'))
    return context.resolveRequest(context, font.faces[name.slice('app-font/'.length)], platform);
  for (const [library, parts] of platform === 'web' ? [...unused, ...unusedInBrowsers] : unused) {
    if (context.originModulePath.includes(`/node_modules/${library}/`) && parts.test(name)) return {type: 'empty'};
  }
  // These come in two forms, and Metro would pack both.
  const isStore = ['@reduxjs/toolkit', 'immer', 'redux', 'redux-thunk', 'reselect'].includes(name);
  return context.resolveRequest(isStore ? {...context, isESMImport: true} : context, name, platform);
};

module.exports = config;
