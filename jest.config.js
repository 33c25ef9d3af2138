const expoPreset = require('jest-expo/jest-preset');

const shared = {
  // Tests use the in-memory version of each device ability, `index.memory.ts`.
  moduleFileExtensions: ['memory.ts', 'ts', 'tsx', 'js', 'mjs', 'cjs', 'jsx', 'json', 'node'],
  moduleNameMapper: {'^@/(.*)$': '<rootDir>/src/$1'},
  modulePathIgnorePatterns: ['<rootDir>/(dist|android|ios|\\.cache)/'],
};

// Packages with ES modules, which Babel has to convert for Node.
const transformed = [
  // Used by the MQTT broker of the tests.
  'uuid',
  '[^/]+/node_modules/uuid',
  '@reduxjs/toolkit',
  'immer',
  'react-redux',
  'reselect',
  'redux',
  'redux-thunk',
  '@react-navigation/core',
  '@react-navigation/routers',
].join('|');

const onNode = {
  ...shared,
  testEnvironment: '<rootDir>/scripts/jest/logic-environment.js',
  // For this caller, Expo's Babel preset compiles for Node instead of phones.
  transform: {
    '\\.[jt]sx?$': ['babel-jest', {caller: {name: 'metro', bundler: 'metro', platform: 'web', isServer: true}}],
  },
  transformIgnorePatterns: [`/node_modules/(?!(${transformed})/)`],
};

module.exports = {
  // Milliseconds. Servers are slow on a busy machine, and the first test of a file also compiles its modules.
  testTimeout: 300_000,
  reporters: ['default', '<rootDir>/scripts/jest/hangReporter.js'],
  projects: [
    {
      ...onNode,
      displayName: 'logic',
      testMatch: ['<rootDir>/(src|backend|scripts)/**/*.test.ts'],
      testPathIgnorePatterns: ['<rootDir>/scripts/phones/'],
    },
    {...onNode, displayName: 'browser', testMatch: ['<rootDir>/e2e/**/*.test.ts']},
    {...onNode, displayName: 'phones', testMatch: ['<rootDir>/scripts/phones/**/*.test.ts']},
    {
      ...expoPreset,
      ...shared,
      displayName: 'screens',
      testMatch: ['<rootDir>/src/**/*.test.tsx'],
      testEnvironment: '<rootDir>/scripts/jest/screen-environment.js',
      setupFiles: [...expoPreset.setupFiles, '<rootDir>/scripts/jest/screen-setup.js'],
      setupFilesAfterEnv: ['<rootDir>/scripts/jest/screen-pace.js'],
      moduleNameMapper: {
        ...expoPreset.moduleNameMapper,
        ...shared.moduleNameMapper,
        // The versions for Node, not those for phones.
        '^mqtt$': require.resolve('mqtt'),
        '^@badrap/valita$': require.resolve('@badrap/valita'),
        '^axios$': require.resolve('axios/dist/node/axios.cjs'),
      },
      transformIgnorePatterns: [
        `/node_modules/(?!(react-native|@react-native|expo|@expo|@react-navigation|react-navigation|${transformed})[^/]*/)`,
        '/node_modules/@react-native/babel-preset/',
      ],
    },
  ],
};
