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
import {AppPermission, alertMissingPermissions} from '@/ui/appPermission';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {WaitingPage} from '@/ui/WaitingPage';

const getKnownUrls = ({config, ePayment}: RootState) => [
  ...(ePayment.value.gpContractLists ?? []).flatMap(contract => contract?.resubmit_url ?? []),
  ...collectUrls(config.value),
];

type Params = {url?: unknown; [name: string]: unknown};

const queryOf = (url: string) => parseUrlWithHash({url}).query;

/**
 * True if the params name this page. In a deep link such as `…?url=https://site/form?id=1&step=2`, only `id` stays in
 * `url`, and `step` becomes a param of the link.
 */
function matchesPage(page: string, {url, ...linkParams}: Params) {
  const requestedUrl = String(url);
  if (!isSameWebPage(page, requestedUrl)) return false;
  const requestedQuery = {...linkParams, ...queryOf(requestedUrl)};
  return Object.entries(queryOf(page)).every(([name, value]) => String(requestedQuery[name]) === String(value));
}

const findKnownUrl = (state: RootState, params: Params) => getKnownUrls(state).find(page => matchesPage(page, params));

/**
 * Adds the session token, which signs the user in, but only for known pages. Another page could redirect to another
 * site, and pass the token on.
 */
function getContractUrl(params: Params): string {
  const state = getStore().getState();
  const knownUrl = findKnownUrl(state, params);
  const mayGetToken =
    knownUrl !== undefined && isPlatformPage(knownUrl, state.config.value?.omxConfig.omxWebviewDomains);
  return mayGetToken ? `${knownUrl}#rtoken=${selectAccessToken(state) ?? ''}` : String(params.url);
}

function ContractPage({params}: {params: Params}) {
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

/** If the page is unknown, loads the contracts, since one may just have been rejected. The page may stay unknown. */
function useContracts(params: Params) {
  const areLoaded = useAppSelector(({ePayment}) => ePayment.value.gpContractLists !== undefined);
  const isPageKnown = useAppSelector(state => areLoaded && findKnownUrl(state, params) !== undefined);
  const [load, hasFailed, isLoading] = useEnsureLoaded(isPageKnown, ({businessInformation: {publicId}}) =>
    actionsEpayment.getAllEpaymentStatus(publicId),
  );
  return {load, hasFailed, isDone: areLoaded && !isLoading && !hasFailed};
}

/** The web page where the shop submits a rejected contract again. */
const ResubmitContract: Screen<Params | undefined> = ({route: {params = {}}}) => {
  const hasUrl = typeof params.url === 'string' && params.url !== '';
  useLeaveUnless(hasUrl);
  const {load, hasFailed, isDone} = useContracts(params);
  // Later loads don't close the page.
  const [isOpen, setIsOpen] = useState(false);
  if (isDone && !isOpen) setIsOpen(true);
  return isOpen && hasUrl ? <ContractPage params={params} /> : <WaitingPage hasFailed={hasFailed} retry={load} />;
};

export default ResubmitContract;
