import {getRandomValues, randomUUID} from 'expo-crypto';

// The phones' script engine has no `crypto`, where packages such as uuid take their random numbers.
if (!('crypto' in globalThis)) Object.defineProperty(globalThis, 'crypto', {value: {getRandomValues, randomUUID}});
