import {isSandbox} from '@/base/build';
import {handleDeepLink} from '@/base/deepLinks';
import {fireAndForget} from '@/base/fireAndForget';
import {settings} from '@/base/settings';
import type {LinkParams, LinkValue} from '@/base/url';
import {attribution} from '@/device/attribution';
import type {LinkData} from '@/device/attribution/types';
import type {AppThunk} from '@/store/types';

const isLinkValue = (value: unknown): value is LinkValue => ['string', 'number', 'boolean'].includes(typeof value);

/** Returns the texts, numbers and booleans of a link. The service adds empty members. */
const paramsOf = (data: LinkData): LinkParams =>
  Object.fromEntries(Object.entries(data).filter((member): member is [string, LinkValue] => isLinkValue(member[1])));

function openLink({deep_link_value: page, ...data}: LinkData) {
  if (typeof page === 'string' && page) fireAndForget(handleDeepLink(page, paramsOf(data)));
}

/** Starts the attribution service, and opens the pages that its links name. */
export const initAppsFlyer = (): AppThunk<Promise<void>> => async (_dispatch, getState) => {
  const {appsFlyerDevKey, iosAppId = ''} = getState().config.value?.omxConfig ?? {};
  const buildSettings = settings.attribution;
  await attribution.onLink(openLink);
  await attribution.start(isSandbox ? buildSettings : {key: appsFlyerDevKey || buildSettings.key, iosAppId});
};
