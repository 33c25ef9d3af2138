import {getRandomValues, randomUUID} from 'expo-crypto';

// The phones' script engine has no `crypto`, where we and many packages take random numbers from.
if (!('crypto' in globalThis)) Object.defineProperty(globalThis, 'crypto', {value: {getRandomValues, randomUUID}});
