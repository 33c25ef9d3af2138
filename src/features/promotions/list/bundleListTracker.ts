/*
 * Sends the tracking events of the bundle list: an impression with the shown tab, or a click whose
 * category names the pressed tab or button.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import type {PromotionStatus} from '@/shared/promotions/kinds';

import {BUNDLE_PROMO_EVENT_LABEL} from './bundleSuggestionTracker';

/**
 * These strings are sent as `ec`, so a changed value changes the recorded events.
 */
export const BundleListAction = {
  ActiveTab: 'activeTab',
  /** Upcoming bundles. */
  OnGoingTab: 'onGoingTab',
  InActiveTab: 'inActiveTab',
  CreateButton: 'createButton',
  SeeReportButton: 'seeReportButton',
} as const;
/**
 * Shares its name with the object, so one import gives both.
 */
export type BundleListAction = (typeof BundleListAction)[keyof typeof BundleListAction];

// These events send the label as `ev`, others as `el`.
export const trackBundleListImpress = (tab: PromotionStatus) =>
  customTrackEvent({
    ec: 'suggestBundleList',
    ea: EVENT_ACTION.impress,
    ev: BUNDLE_PROMO_EVENT_LABEL,
    c: {tab},
  });

export const trackBundleListAction = (action: BundleListAction) =>
  customTrackEvent({ec: action, ea: EVENT_ACTION.click, ev: BUNDLE_PROMO_EVENT_LABEL});
