import {createSelector} from '@reduxjs/toolkit';

import {collectUrls} from '@/config/platformPages';
import {siteAddresses} from '@/config/sites';
import {api} from '@/services/api/client';
import {useAppSelector} from '@/store/hooks';
import type {RootState} from '@/store/types';

const selectKnownSites = createSelector(
  [(state: RootState) => state.config.value],
  config => new Set(collectUrls([config, siteAddresses, api.endpoint]).map(address => new URL(address).origin)),
);

/**
 * Returns the header's title. Sites that the app's configuration doesn't name may imitate the platform, so the title is
 * their host name. It is empty if a browser hides the page's address.
 */
export function usePageTitle<Title extends string | undefined>(
  shownUrl: string,
  title: Title,
): {isUnknownSite: boolean; title: Title | string} {
  const sites = useAppSelector(selectKnownSites);
  const {origin = '', host = ''} = URL.canParse(shownUrl) ? new URL(shownUrl) : {};
  const isUnknownSite = !sites.has(origin);
  return {isUnknownSite, title: isUnknownSite ? host : title};
}
