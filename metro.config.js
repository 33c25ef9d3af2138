const path = require('node:path');

const {getDefaultConfig} = require('expo/metro-config');

const font = require('./assets/font.json');

const config = getDefaultConfig(__dirname);
const escaped = text => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

// The stand-in servers, tests and scripts are never part of the app.
const outside = ['backend', 'e2e', 'scripts', 'dist', 'android', 'ios', '.cache'];
config.resolver.blockList = [
  ...outside.map(folder => new RegExp(`^${escaped(path.join(__dirname, folder, path.sep))}`)),
  /\.test\.tsx?$/,
  /\.memory\.ts$/,
].concat(config.resolver.blockList ?? []);

// "app-font/Bold" is the file that assets/font.json names: the font is one setting for browser and phones.
config.resolver.resolveRequest = (context, name, platform) =>
  context.resolveRequest(context, name.startsWith('app-font/') ? font.faces[name.slice('app-font/'.length)] : name, platform);

module.exports = config;
