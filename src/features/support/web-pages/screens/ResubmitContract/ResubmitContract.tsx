import {useState} from 'react';
import type {Screen} from '@/base/screen';
import {actionsEpayment} from '@/shared/finance/operations/epayment';
import {isFlowDone} from '@/shared/web-page/messages';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useRequestDevicePermissions} from '@/shared/web-page/useRequestDevicePermissions';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import {useEnsureLoaded} from '@/store/useEnsureLoaded';
import {AppPermission, alertMissingPermissions} from '@/ui/appPermission';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {WaitingPage} from '@/ui/WaitingPage';
import {type ContractParams, findKnownUrl, getContractUrl} from './contractUrl';

function ContractPage({params}: {params: ContractParams}) {
  // Calculated only once: a newer token would reload the page while the user fills it in.
  const [url] = useState(() => getContractUrl(params));
  const leave = useLeaveScreen();
  useRequestDevicePermissions(AppPermission.Camera, alertMissingPermissions);
  const finish = () => {
    getStore().dispatch(actionsEpayment.reloadContracts());
    leave();
  };
  return <OMXWebview onMessage={message => isFlowDone(message) && finish()} url={url} />;
}

/**
 * Loads the contracts if the page is unknown, since a contract may just have been rejected. The page may stay unknown.
 * `isReady`: true after that, also during later loads, so that they don't close the page.
 */
function useContracts(params: ContractParams) {
  const areLoaded = useAppSelector(({ePayment}) => ePayment.value.gpContractLists !== undefined);
  const isPageKnown = useAppSelector(state => areLoaded && findKnownUrl(state, params) !== undefined);
  const [load, hasFailed, isLoading] = useEnsureLoaded(isPageKnown, ({businessInformation: {publicId}}) =>
    actionsEpayment.getAllEpaymentStatus(publicId),
  );
  const [isReady, setIsReady] = useState(false);
  if (!isReady && areLoaded && !isLoading && !hasFailed) setIsReady(true);
  return {isReady, hasFailed, load};
}

/** The web page where the shop submits a rejected contract again. */
const ResubmitContract: Screen<ContractParams | undefined> = ({route: {params = {}}}) => {
  const hasUrl = typeof params.url === 'string' && params.url !== '';
  useLeaveUnless(hasUrl);
  const {isReady, hasFailed, load} = useContracts(params);
  return isReady && hasUrl ? <ContractPage params={params} /> : <WaitingPage hasFailed={hasFailed} retry={load} />;
};

export default ResubmitContract;
