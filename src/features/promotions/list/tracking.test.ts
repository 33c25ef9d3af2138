/*
 * Checks which events the trackers of the promotion list send. One sink, registered once, collects
 * the events in `tracked`; each row of the table holds a title, a call and the events expected
 * from that call.
 */
import {addTrackingSink} from '@/base/tracking';

import {trackBundleSuggestion} from './bundleSuggestionTracker';
import {trackPromotionListImpress, trackSelectCreatePromotion} from './promotionTracker';

const tracked: object[] = [];
addTrackingSink({customTrackEvent: event => void tracked.push(event)});
// Empties the array in place, because the sink keeps pushing into this same array.
beforeEach(() => void tracked.splice(0));

it.each<[string, () => void, object[]]>([
  [
    'the event of a new combo contains the name of the partner',
    () => trackSelectCreatePromotion('ComboPromotion', 'Sod Chuen!'),
    [{ec: 'createSodChuenPro', el: 'promotion'}],
  ],
  [
    'the event of a new combo can do without a partner',
    () => trackSelectCreatePromotion('ComboPromotion', ''),
    [{ec: 'createComboPro'}],
  ],
  ['a new delivery promotion is not tracked', () => trackSelectCreatePromotion('ROAMLY'), []],
  [
    'the list of menu discounts keeps the label for suggested bundles',
    () => trackPromotionListImpress('SMP', 'suggestBundlePromo'),
    [{el: 'suggestBundlePromo'}],
  ],
  [
    'the list of menu discounts ignores other labels',
    () => trackPromotionListImpress('SMP', 'home'),
    [{ec: 'SMPPromotion', el: 'promotion'}],
  ],
  [
    'the list of order discounts accepts any label',
    () => trackPromotionListImpress('MINIMUM_PURCHASE_PROMOTION', 'home'),
    [{el: 'home'}],
  ],
  ['the list of rewards is not tracked', () => trackPromotionListImpress('CRM'), []],
  [
    'events about suggested bundles always have the same label',
    () => trackBundleSuggestion({ec: 'next', ea: 'click', el: 'promotion'}),
    [{el: 'suggestBundlePromo'}],
  ],
])('tracking: %s', (_, track, expected) => {
  track();
  // Fields that a row leaves out aren't compared: the combo without a partner expects only `ec`,
  // whatever the other fields are. A row with `[]` expects that nothing was sent.
  expect(tracked).toMatchObject(expected);
  expect(tracked).toHaveLength(expected.length);
});
