/*
 * Reports what staff do on the page where they pick bundle items, by sending fixed event details
 * under one page name through the shared bundle suggestion tracker.
 */
import {trackBundleSuggestion} from '../../../list/bundleSuggestionTracker';

// `cd`: screen, `ec`: event, `ea`: action, `c`: details.

const PAGE = 'customMenuList';

export const trackImpressManualCreateBundle = () => trackBundleSuggestion({cd: PAGE, ec: PAGE, ea: 'impress'});

export const trackImpressManualCreateBundleErrorToast = () =>
  trackBundleSuggestion({cd: PAGE, ec: PAGE, ea: 'impress', c: {errorToast: 'overLimitBundleItem'}});

export const trackClickNextButton = () => trackBundleSuggestion({cd: PAGE, ec: 'nextButton', ea: 'click'});
