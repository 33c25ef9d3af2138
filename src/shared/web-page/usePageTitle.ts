import {createSelector} from '@reduxjs/toolkit';

import {siteAddresses} from '@/config/sites';
import {api} from '@/services/api/client';
import {useAppSelector} from '@/store/hooks';
import type {RootState} from '@/store/types';

const locationOf = (address: string) =>
  /^https?:/i.test(address) && URL.canParse(address) ? new URL(address) : undefined;

/** The sites of all addresses in a configuration, however deep they stand. */
const originsIn = (value: unknown): string[] => {
  if (typeof value === 'string') return [locationOf(value)?.origin ?? []].flat();
  return typeof value === 'object' && value ? Object.values(value).flatMap(originsIn) : [];
};

const selectNamedSites = createSelector(
  [(state: RootState) => state.config.value],
  config => new Set(originsIn([config, siteAddresses, api.endpoint])),
);

/**
 * What the header says over a web page: the app's title on the sites that the configuration names, the site's own name on
 * any other, as its page may look like one of ours. Nothing where a browser keeps the page's address to itself.
 */
export function usePageTitle(shownUrl: string, title: string): {isStrange: boolean; title: string} {
  const sites = useAppSelector(selectNamedSites);
  const {origin = '', host = ''} = locationOf(shownUrl) ?? {};
  const isStrange = !sites.has(origin);
  return {isStrange, title: isStrange ? host : title};
}
