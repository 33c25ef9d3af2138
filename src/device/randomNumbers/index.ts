import {getRandomValues, randomUUID} from 'expo-crypto';

// The JavaScript engine of phones has no `crypto`, from which the app and many packages get random numbers.
if (!('crypto' in globalThis)) Object.defineProperty(globalThis, 'crypto', {value: {getRandomValues, randomUUID}});
