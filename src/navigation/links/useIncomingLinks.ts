import {useEffect} from 'react';

import {type Intake, registerDeepLinks} from '@/base/deepLinks';
import {fireAndForget} from '@/base/fireAndForget';
import {loadSurely} from '@/base/loadSurely';
import {links} from '@/device/links';
import {eventTermsCondition} from '@/features/people/sign-in/state/termsCondition';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';

import {eventDeepLinkParams} from '../state/deepLinkParams';
import {parseLink} from './parseLink';

const loadIntake = () => loadSurely(() => import('./intake'));

const handleDeepLink: Intake['handleDeepLink'] = async (...link) => (await loadIntake()).handleDeepLink(...link);

registerDeepLinks({
  handleDeepLink,
  subscribeDeeplinkNavigation: async request => (await loadIntake()).subscribeDeeplinkNavigation(request),
  resetDeeplink: () => void getStore().dispatch(eventDeepLinkParams.resetDeeplink()),
});

function handleLink(text: string | null) {
  const link = parseLink(text);
  if (link) fireAndForget(handleDeepLink(link.page, link.params));
}

/** A crash has the app drawn anew: the page that it may come from must not open again. */
let hasTakenFirstLink = false;

/** Android's background service outlives the screen: the next one may be started by a link of its own. */
export function awaitFirstLink() {
  hasTakenFirstLink = false;
}

/** Takes the link that started the app, and those that the system delivers while it runs. */
export function useIncomingLinks() {
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!hasTakenFirstLink) links.initial().then(handleLink, () => {});
    hasTakenFirstLink = true;
    const stop = links.subscribe(handleLink);
    return () => {
      stop();
      dispatch(eventTermsCondition.resetTermsCondition());
    };
  }, [dispatch]);
}
