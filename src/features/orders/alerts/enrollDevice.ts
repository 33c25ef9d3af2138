import {manufacturer} from '@/base/build';
import {execPromise} from '@/base/execPromise';
import {userLog} from '@/base/userLog';
import {wait} from '@/base/wait';
import {facts} from '@/device/facts';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {EnrollDeviceMutation, EnrollDeviceMutationVariables} from '@/services/graphql/types.generated';

import {settingInfoAsync} from './deviceSettings';

type Input = NonNullable<EnrollDeviceMutationVariables['in']>;
type Enrolled = NonNullable<EnrollDeviceMutation['enrollDevice']>;

export async function buildEnrollDeviceInput(token: string): Promise<Input> {
  const settings = await settingInfoAsync();
  return {
    token,
    os: facts.osVersion,
    deviceType: 'FIREBASE',
    device: await facts.uniqueId(),
    model: facts.model,
    manufacturer: manufacturer.value,
    bundleId: facts.appId,
    info: JSON.stringify(settings, null, 2),
    appVersion: facts.appVersion,
  };
}

/** Logs only the end of the token: with the whole token, anybody could push messages to the device. */
export function logEnrollDevice(input: Input | undefined) {
  const shown = input && {...input, token: input.token ? `Suffix ${input.token.slice(-4)}` : 'No token'};
  userLog.record('ENROLL DEVICE TO SERVER', shown ? JSON.stringify(shown) : 'No data');
}

/** Tells the platform where to push messages for this device. A failure shows no popup. */
export async function enrollDevice(pushToken: string): Promise<Enrolled> {
  const [input] = await execPromise(buildEnrollDeviceInput(pushToken));
  logEnrollDevice(input);
  if (!input) throw new Error('body is require');
  const {enrollDevice: enrolled} = await getGraphqlSdk().enrollDevice({in: input}, {showDefaultAlert: false});
  if (!enrolled) throw new Error('No data presented in the GraphQL response');
  return enrolled;
}

const FIRST_PAUSE_MS = 2000;
const MAX_PAUSE_MS = 5 * 60 * 1000;

/**
 * Retries until this works, or until the session ends. Otherwise the device would get no push messages after one lost
 * request, until the next sign-in. Never fails.
 */
export async function enrollDeviceWithRetry(pushToken: string): Promise<void> {
  const isStillSignedIn = createSameUserCheck();
  let [enrolled] = await execPromise(enrollDevice(pushToken));
  let pause = FIRST_PAUSE_MS;
  while (!enrolled) {
    await wait(pause);
    if (!isStillSignedIn()) return;
    pause = Math.min(2 * pause, MAX_PAUSE_MS);
    [enrolled] = await execPromise(enrollDevice(pushToken));
  }
}
