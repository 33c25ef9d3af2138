/*
 * Hands out the AsyncStorage package itself, whose methods already fit the `Storage` type.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import type {Storage} from './types';

export const storage: Storage = AsyncStorage;
