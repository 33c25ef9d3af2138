import {useState} from 'react';
import type {Screen} from '@/base/screen';
import {parseUrlWithHash} from '@/base/url';
import {collectUrls, isPlatformPage, isSameWebPage} from '@/config/platformPages';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {actionsEpayment} from '@/shared/finance/operations/epayment';
import {isFlowDone} from '@/shared/web-page/messages';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useRequestDevicePermissions} from '@/shared/web-page/useRequestDevicePermissions';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import type {RootState} from '@/store/types';
import {useEnsureLoaded} from '@/store/useEnsureLoaded';
import {AppPermission, tellNoAccess} from '@/ui/appPermission';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {WaitingPage} from '@/ui/WaitingPage';

/** What the shop's contracts and the configuration name. */
const knownPages = ({config, ePayment}: RootState) => [
  ...(ePayment.value.gpContractLists ?? []).flatMap(contract => contract?.resubmit_url ?? []),
  ...collectUrls(config.value),
];

type Params = {url?: unknown; [name: string]: unknown};

/** An address in a link keeps the first of its parameters, the others become the link's own. */
function matchesPage(page: string, {url, ...others}: Params) {
  const requestedUrl = String(url);
  const requestedQuery = {...others, ...parseUrlWithHash({url: requestedUrl}).query};
  const pageQuery = Object.entries(parseUrlWithHash({url: page}).query);
  const hasSameQuery = pageQuery.every(([name, value]) => String(requestedQuery[name]) === String(value));
  return isSameWebPage(page, requestedUrl) && hasSameQuery;
}

const findPage = (state: RootState, params: Params) => knownPages(state).find(page => matchesPage(page, params));

/**
 * The page signs itself in by the session's token, which follows wherever the page sends its reader on. A link can name
 * any address: it only chooses among the known ones.
 */
function contractPage(params: Params): string {
  const state = getStore().getState();
  const knownPage = findPage(state, params);
  const mayGetToken =
    knownPage !== undefined && isPlatformPage(knownPage, state.config.value?.omxConfig.omxWebviewDomains);
  return mayGetToken ? `${knownPage}#rtoken=${selectAccessToken(state) ?? ''}` : String(params.url);
}

function ContractPage({params}: {params: Params}) {
  // Worked out once: with a newer token the page would begin anew, under the user's hands.
  const [url] = useState(() => contractPage(params));
  const leave = useLeaveScreen();
  useRequestDevicePermissions(AppPermission.Camera, tellNoAccess);
  const finish = () => {
    getStore().dispatch(actionsEpayment.showSigned());
    leave();
  };
  return <OMXWebview onMessage={message => isFlowDone(message) && finish()} url={url} />;
}

/** Where a contract that was turned down is handed in again. */
const ResubmitContract: Screen<Params | undefined> = ({route: {params = {}}}) => {
  const hasUrl = typeof params.url === 'string' && params.url !== '';
  useLeaveUnless(hasUrl);
  const hasContracts = useAppSelector(({ePayment}) => ePayment.value.gpContractLists !== undefined);
  // Contracts that were loaded before this one was turned down don't name its page.
  const isKnown = useAppSelector(state => hasContracts && findPage(state, params) !== undefined);
  const [load, hasFailed, isLoading] = useEnsureLoaded(isKnown, ({businessInformation: {publicId}}) =>
    actionsEpayment.getAllEpaymentStatus(publicId),
  );
  const [isOpen, setIsOpen] = useState(false);
  if (hasContracts && !isLoading && !hasFailed && !isOpen) setIsOpen(true);
  return isOpen && hasUrl ? <ContractPage params={params} /> : <WaitingPage hasFailed={hasFailed} retry={load} />;
};

export default ResubmitContract;
