/*
 * Checks `chooseVariant` with a table of shops. Each row lists the fields that are true and the
 * expected card twice, first without and then with a pending contract.
 */
import type {Business} from '@/store/business';

import {chooseVariant} from './variant';

/** The fields of the shop that are true. `shopWith` has their full names. */
type Flags = ('approved' | 'today' | 'region' | 'soon' | 'gp' | 'onboarded')[];

/**
 * Flags that a row leaves out become `false`, not `undefined`. The cast is needed because only the
 * fields that `chooseVariant` reads are filled in.
 */
const shopWith = (flags: Flags) => {
  const has = (flag: Flags[number]) => flags.includes(flag);
  return {
    menuApproved: has('approved'),
    showTodayOrder: has('today'),
    onboardingSuccess: has('onboarded'),
    businessInformation: {
      inServiceRegion: has('region'),
      inOpenSoonServiceRegion: has('soon'),
      grossProfitInformation: {enabled: has('gp')},
    },
  } as Business;
};

// In the row 'soon', 'onboarded', the missing 'gp' means that the shop needs a contract: it sees
// `SignUpGp`, and nothing while it waits.
it.each<[Flags, ReturnType<typeof chooseVariant>, ReturnType<typeof chooseVariant>]>([
  [['approved', 'today'], 'OpenDeliveryOutOfRegion', 'OpenDeliveryOutOfRegion'],
  [['approved'], undefined, undefined],
  [['approved', 'today', 'region'], undefined, undefined],
  [['soon', 'gp', 'onboarded'], 'OpenSoonServiceRegion', 'OpenSoonServiceRegion'],
  [['soon'], 'OpenSoonServiceRegion', 'OpenSoonServiceRegion'],
  [['soon', 'onboarded'], 'SignUpGp', undefined],
  [['gp', 'onboarded'], 'OutOfServiceRegion', 'OutOfServiceRegion'],
  [['region', 'soon', 'onboarded'], 'SignUpGp', undefined],
  [['region', 'gp', 'onboarded'], 'Onboarding', 'Onboarding'],
  [['region'], 'Onboarding', 'Onboarding'],
])('A shop with %j sees the card %s, and %s while it waits for its contract', (flags, variant, whileWaiting) => {
  const shop = shopWith(flags);
  expect([chooseVariant(shop, false), chooseVariant(shop, true)]).toEqual([variant, whileWaiting]);
});
