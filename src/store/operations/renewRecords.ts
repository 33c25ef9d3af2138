import {execPromise} from '@/base/execPromise';
import {oneAtATime} from '@/base/oneAtATime';

import type {AppThunk} from '../types';
import {renewBusinesses} from './reloadBusiness';
import {renewUserSettings} from './userSettings';

/**
 * Brings up to date what the app's rules go by, and others change on their own devices: the user's shops and the account's
 * settings. Never fails.
 */
export const renewRecords = (): AppThunk<Promise<unknown>> => dispatch =>
  Promise.all(
    [renewBusinesses, renewUserSettings].map(renew => execPromise(oneAtATime(renew, () => dispatch(renew())))),
  );
