import {useEffect} from 'react';

import {type LinkHandlers, registerDeepLinks} from '@/base/deepLinks';
import {fireAndForget} from '@/base/fireAndForget';
import {loadWithRetries} from '@/base/loadWithRetries';
import {links} from '@/device/links';
import {getStore} from '@/store/current';

import {eventDeepLinkParams} from '../state/deepLinkParams';
import {parseLink} from './parseLink';

const loadIntake = () => loadWithRetries(() => import('./intake'));

const handleDeepLink: LinkHandlers['handleDeepLink'] = async (...link) => (await loadIntake()).handleDeepLink(...link);

registerDeepLinks({
  handleDeepLink,
  subscribeDeeplinkNavigation: async request => (await loadIntake()).subscribeDeeplinkNavigation(request),
  resetDeeplink: () => void getStore().dispatch(eventDeepLinkParams.resetDeeplink()),
});

function handleLink(text: string | null) {
  const link = parseLink(text);
  if (link) fireAndForget(handleDeepLink(link.page, link.params));
}

/** After a crash, the screens mount again. The first link must not open again then: it may have caused the crash. */
let hasTakenFirstLink = false;

/**
 * Called when `App` unmounts, so that the link of the next start opens. Android's background service can keep this
 * module alive in between.
 */
export function forgetFirstLink() {
  hasTakenFirstLink = false;
}

/** Opens the link that started the app, and each link that comes while the app runs. */
export function useIncomingLinks() {
  useEffect(() => {
    if (!hasTakenFirstLink) links.initial().then(handleLink, () => {});
    hasTakenFirstLink = true;
    return links.subscribe(handleLink);
  }, []);
}
