import {fireAndForget} from '@/base/fireAndForget';
import {isFlowDone} from '@/shared/web-page/messages';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useFirstUrl} from '@/shared/web-page/useFirstUrl';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useNeeded} from '@/store/useNeeded';
import {WaitingPage} from '@/ui/WaitingPage';

import {selectPlatformOffer} from '../../offers';
import {actionsCoLending} from '../../operations/coLending';

/** The platform's own lender takes the application on its page. */
export default function ColendingQTOnboarding() {
  const dispatch = useAppDispatch();
  const site = useAppSelector(({config}) => config.value?.omxConfig.colendingUrl);
  const hasOffers = useAppSelector(({coLending}) => coLending.loanBorrowerCandidate.valueV2 !== undefined);
  const {offerId, offerAmount} = useAppSelector(selectPlatformOffer) ?? {};
  const [load, hasFailed, isLoading] = useNeeded(hasOffers, actionsCoLending.getLoanBorrowerCandidate2);
  const isReady = hasOffers || !(isLoading || hasFailed);

  const query = `offerid=${encodeURIComponent(offerId ?? '')}&offeramount=${encodeURIComponent(offerAmount ?? '')}`;
  const url = useFirstUrl(site && isReady ? `${site}/colending/intro?${query}` : undefined);

  if (hasFailed && !url) return <WaitingPage hasFailed retry={load} />;
  return (
    <OMXWebview
      onMessage={message => {
        if (isFlowDone(message)) fireAndForget(dispatch(actionsCoLending.getLoanBorrowerCandidate2()));
      }}
      testID="colending_qt_onboarding"
      url={url}
    />
  );
}
