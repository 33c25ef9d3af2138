import {useCallback, useEffect, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {isFlowDone} from '@/shared/web-page/messages';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useFirstUrl} from '@/shared/web-page/useFirstUrl';
import {useAppDispatch, useAppSelector} from '@/store/hooks';

import {selectPlatformOffer} from '../../offers';
import {actionsCoLending} from '../../operations/coLending';

/** The platform's own lender takes the application on its page. */
export default function ColendingQTOnboarding() {
  const dispatch = useAppDispatch();
  const site = useAppSelector(({config}) => config.value?.omxConfig.colendingUrl);
  const hasOffers = useAppSelector(({coLending}) => coLending.loanBorrowerCandidate.valueV2 !== undefined);
  const {offerId, offerAmount} = useAppSelector(selectPlatformOffer) ?? {};
  const [isReady, setIsReady] = useState(hasOffers);

  const loadOffers = useCallback(() => execPromise(dispatch(actionsCoLending.getLoanBorrowerCandidate2())), [dispatch]);
  // A link opens the page before the home has loaded them.
  useEffect(() => {
    if (!isReady) void loadOffers().then(() => setIsReady(true));
  }, [isReady, loadOffers]);

  const query = `offerid=${encodeURIComponent(offerId ?? '')}&offeramount=${encodeURIComponent(offerAmount ?? '')}`;
  const url = useFirstUrl(site && isReady ? `${site}/colending/intro?${query}` : undefined);

  return (
    <OMXWebview
      onMessage={message => {
        if (isFlowDone(message)) void loadOffers();
      }}
      testID="colending_qt_onboarding"
      url={url}
    />
  );
}
