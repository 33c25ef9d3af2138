import {addTrackingSink} from '@/base/tracking';

import {trackBundleSuggestion} from './bundleSuggestionTracker';
import {trackPromotionListImpress, trackSelectCreatePromotion} from './promotionTracker';

const tracked: object[] = [];
addTrackingSink({customTrackEvent: event => void tracked.push(event)});
beforeEach(() => void tracked.splice(0));

it.each<[string, () => void, object[]]>([
  [
    'a partner by its name',
    () => trackSelectCreatePromotion('ComboPromotion', 'Sod Chuen!'),
    [{ec: 'createSodChuenPro', el: 'promotion'}],
  ],
  ['a combo without a partner', () => trackSelectCreatePromotion('ComboPromotion', ''), [{ec: 'createComboPro'}]],
  ['no delivery promotion', () => trackSelectCreatePromotion('ROAMLY'), []],
  [
    'the label of the bundle journey',
    () => trackPromotionListImpress('SMP', 'suggestBundlePromo'),
    [{el: 'suggestBundlePromo'}],
  ],
  [
    'no other label of menu discounts',
    () => trackPromotionListImpress('SMP', 'home'),
    [{ec: 'SMPPromotion', el: 'promotion'}],
  ],
  [
    'any label of order discounts',
    () => trackPromotionListImpress('MINIMUM_PURCHASE_PROMOTION', 'home'),
    [{el: 'home'}],
  ],
  ['no other list', () => trackPromotionListImpress('CRM'), []],
  [
    'one label for the bundle journey',
    () => trackBundleSuggestion({ec: 'next', ea: 'click', el: 'promotion'}),
    [{el: 'suggestBundlePromo'}],
  ],
])('reports tell %s', (_, track, expected) => {
  track();
  expect(tracked).toMatchObject(expected);
  expect(tracked).toHaveLength(expected.length);
});
