import {execPromise} from '@/base/execPromise';
import {links} from '@/device/links';
import type {GpContractFieldFragment} from '@/services/graphql/types.generated';
import {getStore} from '@/store/current';
import {alertIfDeviceFails} from '@/ui/alertIfDeviceFails';

import {actionsEpayment} from './operations/epayment';

/** Addresses of documents last only a while: the server gives a newest one where it can. */
async function findAddress({contract_number, download_url}: GpContractFieldFragment) {
  const {dispatch, getState} = getStore();
  const publicId = getState().restaurant.value?.businessInformation.publicId;
  const [my] = publicId ? await execPromise(dispatch(actionsEpayment.getAllEpaymentStatus(publicId))) : [];
  const newest = my?.Contracts?.find(contract => contract.contract_number === contract_number);
  return newest?.download_url || download_url;
}

/** Opens the document of a contract. Call it at the press: later, browsers open no tab any more. */
export const openContract = (contract: GpContractFieldFragment) =>
  alertIfDeviceFails(links.openLater(findAddress(contract)));
