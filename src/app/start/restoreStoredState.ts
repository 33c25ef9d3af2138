import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {isFeatureFlagEnabled} from '@/config/flags';
import {actionsConfig} from '@/config/operations/config';
import {keychain} from '@/device/keychain';
import {storage} from '@/device/storage';
import {kelvraAnalytics} from '@/services/analytics/kelvraAnalytics';
import {updateGraphqlEndpoint} from '@/services/graphql/endpoint';
import {decodeStored, saveStorage} from '@/store/deviceStorage';
import {initCommonStateInStorage as keys} from '@/store/storageState';
import type {AppThunk} from '@/store/types';

import {startRequestSigner} from './requestSigner';

const readStartKeys = () =>
  Promise.all([keys.config, keys.endpoint, keys.client_id, keys.firstRun].map(key => storage.getItem(key)));

/** Deletes the session of an earlier installation, which stays in the keychain when the app is deleted. */
async function forgetEarlierInstallation() {
  await execPromise(keychain.remove('refreshToken'));
  await execPromise(keychain.remove('accessToken'));
}

/** Restores the state that earlier runs have stored on the device. Later requests go to the stored server address. */
export const restoreStoredState =
  (): AppThunk<Promise<void>> =>
  async (dispatch, _getState, {api}) => {
    const [stored] = await execPromise(readStartKeys());
    // All later requests have to be signed.
    if (isFeatureFlagEnabled('dpq.omx-app.artisel.allowed-version')) await startRequestSigner();

    // If the storage can't be read, `firstRun` is undefined, not null: the session is kept.
    const [config, endpoint, clientId, firstRun] = stored ?? [];
    if (config) dispatch(actionsConfig.setConfig(decodeStored(config)));
    if (endpoint) {
      api.endpoint = endpoint;
      updateGraphqlEndpoint({domain: endpoint});
    }
    if (clientId) kelvraAnalytics.setCliendId(clientId);

    if (firstRun === null) await forgetEarlierInstallation();
    if (stored) fireAndForget(saveStorage(keys.firstRun, true));
  };
