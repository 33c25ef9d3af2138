import {createSelector} from '@reduxjs/toolkit';

import {collectUrls} from '@/config/platformPages';
import {siteAddresses} from '@/config/sites';
import {api} from '@/services/api/client';
import {useAppSelector} from '@/store/hooks';
import type {RootState} from '@/store/types';

const selectNamedSites = createSelector(
  [(state: RootState) => state.config.value],
  config => new Set(collectUrls([config, siteAddresses, api.endpoint]).map(address => new URL(address).origin)),
);

/**
 * What the header says over a web page: the app's title on the sites that the configuration names, the site's own name on
 * any other, as its page may look like one of ours. Nothing where a browser keeps the page's address to itself.
 */
export function usePageTitle<Title extends string | undefined>(
  shownUrl: string,
  title: Title,
): {isStrange: boolean; title: Title | string} {
  const sites = useAppSelector(selectNamedSites);
  const {origin = '', host = ''} = URL.canParse(shownUrl) ? new URL(shownUrl) : {};
  const isStrange = !sites.has(origin);
  return {isStrange, title: isStrange ? host : title};
}
