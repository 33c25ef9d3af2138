for (const [name, value] of Object.entries(globalThis.nodeNetwork)) {
  Object.defineProperty(globalThis, name, {value, configurable: true, writable: true});
}

// What moves beside the script on phones has no native side here.
jest.mock('react-native-worklets', () => require('react-native-worklets/lib/module/mock'));
jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'));
require('react-native-gesture-handler/jestSetup');
// Draws nothing before it is measured, which never happens here.
jest.mock('@shopify/flash-list', () => ({FlashList: require('react-native').FlatList}));
