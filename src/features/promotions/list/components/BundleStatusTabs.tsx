/*
 * Connects the status tabs to the bundle list: a press is tracked, then stored, and the stored
 * status selects the tab.
 */
import {useEffect} from 'react';

import {useAppDispatch, useAppSelector} from '@/store/hooks';

import {BundleListAction, trackBundleListAction, trackBundleListImpress} from '../bundleListTracker';
import {eventPromotionBundle} from '../state/promotionBundle';
import {StatusTab} from './StatusTab';

const actions = {
  ACTIVE: BundleListAction.ActiveTab,
  COMING_SOON: BundleListAction.OnGoingTab,
  INACTIVE: BundleListAction.InActiveTab,
};

export function BundleStatusTabs() {
  const dispatch = useAppDispatch();
  const status = useAppSelector(({promotionBundle}) => promotionBundle.ui.status);
  // Runs on mount and after each change of status. Pressing the selected tab again tracks a click,
  // but no new impression.
  useEffect(() => trackBundleListImpress(status), [status]);
  return (
    <StatusTab
      status={status}
      update={chosen => {
        trackBundleListAction(actions[chosen]);
        dispatch(eventPromotionBundle.setBundlePromotionStatus(chosen));
      }}
    />
  );
}
