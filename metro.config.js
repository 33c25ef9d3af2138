const path = require('node:path');

const {getConfig} = require('expo/config');
const {getDefaultConfig} = require('expo/metro-config');

const font = require('./assets/font.json');
const {writeLicences} = require('./scripts/licences');

const config = getDefaultConfig(__dirname);
const escaped = text => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

// These folders are never part of the app.
const outside = ['backend', 'e2e', 'scripts', 'dist', 'android', 'ios', '.cache'];
config.resolver.blockList = [
  ...outside.map(folder => new RegExp(`^${escaped(path.join(__dirname, folder, path.sep))}`)),
  /\.test\.tsx?$/,
  /\.memory\.ts$/,
].concat(config.resolver.blockList ?? []);

// The QR decoder for browsers, and the licence notices.
config.resolver.assetExts.push('wasm', 'txt');
writeLicences();

// The bundle contains the app configuration and the public settings, so a change of them makes the cache invalid.
// `isPublicConfig` leaves out file paths, so that several checkouts can share the cache.
const {exp} = getConfig(__dirname, {isPublicConfig: true});
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify([exp, settings.sort()]);

// Comments would bring licences with special characters into the bundle, and browsers parse pure ASCII faster.
// `writeLicences` puts the licences into a file of their own.
config.transformer.minifierConfig = {
  ...config.transformer.minifierConfig,
  output: {...config.transformer.minifierConfig?.output, comments: false},
};

// Runs a module when it is first used instead of at its import, since the start needs only a small part of the app.
const {getTransformOptions} = config.transformer;
config.transformer.getTransformOptions = async (...args) => {
  const options = await getTransformOptions?.(...args);
  return {...options, transform: {...options?.transform, inlineRequires: true}};
};

/** Modules of packages that the app never uses. */
const unused = [
  // The app's requests use axios' other adapters.
  ['axios', /^\.\/fetch\.js$/],
  // Names for the numbers of HTTP statuses.
  ['axios', /^\.\/helpers\/HttpStatusCode\.js$/],
];

/** Modules that the app doesn't use in browsers. */
const unusedInBrowsers = [
  // `browserHistory.web.ts` replaces this conversion between addresses and screens.
  ['@react-navigation/core', /^\.\/get(PathFromState|StateFromPath)\.js$/],
  // "color" computes colours for buttons, badges and transparent headers that the app doesn't use.
  ['@react-navigation/elements', /^(\.\/HeaderSearchBar\.js|color)$/],
  // For navigators that are defined by an object. The app defines them as components.
  ['@react-navigation/native', /^\.\/create(StaticNavigation|StandardNavigationFactories)\.js$/],
  ['@react-navigation/routers', /^\.\/DrawerRouter\.js$/],
  // `Animated.FlatList` and `Animated.SectionList`, which would bring the code of all lists into the first script.
  ['react-native-web', /^\.\/components\/Animated(Flat|Section)List$/],
];

config.resolver.resolveRequest = (context, name, platform) => {
  // Replaces "app-font/Bold" by the file in `assets/font.json`, so that browsers and phones use the same setting.
  if (name.startsWith('app-font/'))
    return context.resolveRequest(context, font.faces[name.slice('app-font/'.length)], platform);
  for (const [library, parts] of platform === 'web' ? [...unused, ...unusedInBrowsers] : unused) {
    if (context.originModulePath.includes(`/node_modules/${library}/`) && parts.test(name)) return {type: 'empty'};
  }
  // Always use the ES modules of these packages: otherwise the bundle would contain both versions.
  const isReduxPackage = ['@reduxjs/toolkit', 'immer', 'redux', 'redux-thunk', 'reselect'].includes(name);
  return context.resolveRequest(isReduxPackage ? {...context, isESMImport: true} : context, name, platform);
};

module.exports = config;
