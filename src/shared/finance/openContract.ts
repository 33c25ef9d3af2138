import {execPromise} from '@/base/execPromise';
import {links} from '@/device/links';
import type {GpContractFieldFragment} from '@/services/graphql/types.generated';
import {getStore} from '@/store/current';
import {alertIfDeviceFails} from '@/ui/alertIfDeviceFails';

import {actionsEpayment} from './operations/epayment';

/** Loads the document's address again, since addresses expire. After a failure, returns the old address. */
async function loadDownloadUrl({contract_number, download_url}: GpContractFieldFragment) {
  const {dispatch, getState} = getStore();
  const publicId = getState().restaurant.value?.businessInformation.publicId;
  const [my] = publicId ? await execPromise(dispatch(actionsEpayment.getAllEpaymentStatus(publicId))) : [];
  const newest = my?.Contracts?.find(contract => contract.contract_number === contract_number);
  return newest?.download_url || download_url;
}

/** Call it directly in `onPress`: browsers block tabs that open later. */
export const openContract = (contract: GpContractFieldFragment) =>
  alertIfDeviceFails(links.openWhenLoaded(loadDownloadUrl(contract)));
