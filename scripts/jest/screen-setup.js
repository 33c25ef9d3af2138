for (const [name, value] of Object.entries(globalThis.nodeNetwork)) {
  Object.defineProperty(globalThis, name, {value, configurable: true, writable: true});
}

// These packages run native code, which doesn't exist here.
jest.mock('react-native-worklets', () => require('react-native-worklets/lib/module/mock'));
jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'));
require('react-native-gesture-handler/jestSetup');
// The real list renders nothing until it is measured, which never happens here.
jest.mock('@shopify/flash-list', () => ({FlashList: require('react-native').FlatList}));
