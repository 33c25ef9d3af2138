import {useEffect} from 'react';

import {registerDeepLinks} from '@/base/deepLinks';
import {links} from '@/device/links';
import {eventTermsCondition} from '@/features/people/sign-in/state/termsCondition';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';

import {eventDeepLinkParams} from '../state/deepLinkParams';
import {handleDeepLink, subscribeDeeplinkNavigation} from './intake';
import {parseLink} from './parseLink';

registerDeepLinks({
  handleDeepLink,
  subscribeDeeplinkNavigation,
  resetDeeplink: () => void getStore().dispatch(eventDeepLinkParams.resetDeeplink()),
});

function handleLink(text: string | null) {
  const link = parseLink(text);
  if (link) void handleDeepLink(link.page, link.params);
}

/** Takes the link that started the app, and those that the system delivers while it runs. */
export function useIncomingLinks() {
  const dispatch = useAppDispatch();
  useEffect(() => {
    links.initial().then(handleLink, () => {});
    const stop = links.subscribe(handleLink);
    return () => {
      stop();
      dispatch(eventTermsCondition.resetTermsCondition());
    };
  }, [dispatch]);
}
