/*
 * Loads the newest offer, puts its id and amount into the address of the application form, and
 * shows that form in a web view. The address is held back until the load has ended, because a
 * later change wouldn't reach the page. When the form reports that its flow is done, the offer is
 * requested again to bring the store up to date.
 */
import {useLoad} from '@/base/useLoad';
import {isFlowDone} from '@/shared/web-page/messages';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useFirstUrl} from '@/shared/web-page/useFirstUrl';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {reloadWithRetry} from '@/store/operations/reloadWithRetry';
import {WaitingPage} from '@/ui/WaitingPage';

import {selectPlatformOffer} from '../../offers';
import {actionsCoLending} from '../../operations/coLending';

/** The application form on the website of the platform's own lender. */
export default function ColendingQTOnboarding() {
  const dispatch = useAppDispatch();
  const siteUrl = useAppSelector(({config}) => config.value?.omxConfig.colendingUrl);
  // Only `undefined` counts as no response, so an earlier answer that held no offer still lets the
  // form open.
  const hasEarlierResponse = useAppSelector(({coLending}) => coLending.loanBorrowerCandidate.valueV2 !== undefined);
  const {offerId, offerAmount} = useAppSelector(selectPlatformOffer) ?? {};
  const shopId = useShopIfManaged()?.id;
  // The web page keeps its first address, so load the newest offer first. If this fails, use the offer in the store.
  const [load, hasFailed, isLoading] = useLoad(() => dispatch(actionsCoLending.getLoanBorrowerCandidate2()), [shopId]);
  // False during the load and true after a success; after a failure it is true only with an
  // earlier response to fall back on.
  const isReady = !isLoading && (!hasFailed || hasEarlierResponse);

  // Both values are encoded, so a character such as `&` can't split the query. Without an offer
  // they are sent empty.
  const query = `offerid=${encodeURIComponent(offerId ?? '')}&offeramount=${encodeURIComponent(offerAmount ?? '')}`;
  const url = useFirstUrl(siteUrl && isReady ? `${siteUrl}/colending/intro?${query}` : undefined);

  if (hasFailed && !url) return <WaitingPage hasFailed retry={load} />;
  return (
    <OMXWebview
      onMessage={message => {
        if (isFlowDone(message)) dispatch(reloadWithRetry(actionsCoLending.getLoanBorrowerCandidate2));
      }}
      testID="colending_qt_onboarding"
      url={url}
    />
  );
}
