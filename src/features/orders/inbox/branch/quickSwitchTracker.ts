/*
 * Sends the tracking events of the quick switch that opens or closes a branch: one function for
 * layers that appear, one for presses. The constants list the allowed names, and the functions
 * accept their keys, so a misspelt name doesn't compile.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

/**
 * Each key equals its value, because the tracker sends the key itself. The switch also builds
 * names from parts: for a force-closed shop, cancelTemp plus Open gives cancelTempOpen.
 */
export const QuickShopCloseLayer = {
  tempClosePeriodSelect: 'tempClosePeriodSelect',
  tempOpenPeriodSelect: 'tempOpenPeriodSelect',
  cancelTempOpen: 'cancelTempOpen',
  cancelHolidayClose: 'cancelHolidayClose',
  cancelTempClose: 'cancelTempClose',
} as const;

export const QuickShopCloseEventCategory = {
  changeOperateButton: 'changeOperateButton',
  tempClosePeriodConfirmButton: 'tempClosePeriodConfirmButton',
  tempOpenPeriodConfirmButton: 'tempOpenPeriodConfirmButton',
  tempCloseConfirmButton: 'tempCloseConfirmButton',
  tempCloseCancelButton: 'tempCloseCancelButton',
  holidayCloseConfirmButton: 'holidayCloseConfirmButton',
  holidayCloseBackButton: 'holidayCloseBackButton',
  tempOpenConfirmButton: 'tempOpenConfirmButton',
  tempOpenCancelButton: 'tempOpenCancelButton',
} as const;

/**
 * Here keys and values differ, and the values are what is tracked: '30 minutes', not
 * thirtyMinutes.
 */
export const TempClosePeriod = {
  thirtyMinutes: '30 minutes',
  oneHour: '1 hour',
  twoHours: '2 hours',
  nextDay: 'next day',
} as const;

/**
 * Shares its name with the constant, so one import brings both.
 */
export type TempClosePeriod = (typeof TempClosePeriod)[keyof typeof TempClosePeriod];

/** Tracks that a sheet or an alert has opened above the order list. */
export const impressQuickShopCloseLayer = (layer: keyof typeof QuickShopCloseLayer) =>
  customTrackEvent({cd: 'order', ea: EVENT_ACTION.impress, ec: 'newOrder', c: {layer}});

/** Tracks a press. Doesn't close the shop. */
export const actionClickQuickShopClose = (
  category: keyof typeof QuickShopCloseEventCategory,
  period?: TempClosePeriod,
) =>
  customTrackEvent({
    cd: 'order',
    ea: EVENT_ACTION.click,
    ec: category,
    c: period ? {tempClosePeriodSelect: period} : {},
  });
