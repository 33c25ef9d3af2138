import {parseUrlWithHash} from '@/base/url';
import {collectUrls, isPlatformPage, isSameWebPage} from '@/config/platformPages';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {getStore} from '@/store/current';
import type {RootState} from '@/store/types';

const getKnownUrls = ({config, ePayment}: RootState) => [
  ...(ePayment.value.gpContractLists ?? []).flatMap(contract => contract?.resubmit_url ?? []),
  ...collectUrls(config.value),
];

export type ContractParams = {url?: unknown; [name: string]: unknown};

const queryOf = (url: string) => parseUrlWithHash({url}).query;

/**
 * True if the params name this page. In a deep link such as `…?url=https://site/form?id=1&step=2`, only `id` stays in
 * `url`, and `step` becomes a param of the link.
 */
function matchesPage(page: string, {url, ...linkParams}: ContractParams) {
  const requestedUrl = String(url);
  if (!isSameWebPage(page, requestedUrl)) return false;
  const requestedQuery = {...linkParams, ...queryOf(requestedUrl)};
  return Object.entries(queryOf(page)).every(([name, value]) => String(requestedQuery[name]) === String(value));
}

/** Returns the page of a contract or of the configuration that the params name. */
export const findKnownUrl = (state: RootState, params: ContractParams) =>
  getKnownUrls(state).find(page => matchesPage(page, params));

/**
 * Adds the session token, which signs the user in, but only for known pages. Another page could redirect to another
 * site, and pass the token on.
 */
export function getContractUrl(params: ContractParams): string {
  const state = getStore().getState();
  const knownUrl = findKnownUrl(state, params);
  const mayGetToken =
    knownUrl !== undefined && isPlatformPage(knownUrl, state.config.value?.omxConfig.omxWebviewDomains);
  return mayGetToken ? `${knownUrl}#rtoken=${selectAccessToken(state) ?? ''}` : String(params.url);
}
