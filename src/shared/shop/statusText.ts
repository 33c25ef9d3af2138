/*
 * Turns a shop's delivery status into a title and a description for staff. The caller chooses the
 * status, and the times come from the shop: forced statuses use their own end, and holidays use
 * the temporary closing.
 */
import {PERMANENT_TIME} from '@/base/constants/dates';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';

import {isTodayOrTonight, removeClosureMargin} from './businessDay';
import {DeliveryStatusType, getTemporaryCloseDays, getTemporaryCloseTimes} from './deliveryStatus';
import {getDeliveryHours} from './openingHours';

/** Returns the text "until …", or an empty text without a time. */
export const until = (time?: string) => (time ? `${t('open_close.until')} ${time}` : '');

function untilForceEnd(business: Business): string {
  const {forceClose, forceStatusEndAt} = business.deliveryStatus ?? {};
  // A permanent status has an end too, but only as a marker, which must not be shown as a date.
  if (!forceStatusEndAt || forceStatusEndAt === PERMANENT_TIME) return '';
  const hours = getDeliveryHours(business);
  // Only closings go through `removeClosureMargin`. The end of a forced opening is shown as
  // stored.
  const end = forceClose ? removeClosureMargin(hours, new Date(forceStatusEndAt)) : new Date(forceStatusEndAt);
  // The adjusted end also decides the format: 21:30 today or tonight shows only the time, and on
  // other days the date comes first.
  return until(formatDate(end, isTodayOrTonight(hours, end) ? 'HH:mm' : 'DD/MM/YYYY HH:mm'));
}

/**
 * Returns the name of a status, and until when it lasts. Not for `Open`. `opensAt`: for shops that are closed by their
 * hours.
 */
export function describeStatus(business: Business, status: DeliveryStatusType, opensAt = '') {
  const isPermanent = business.deliveryStatus?.forceStatusEndAt === PERMANENT_TIME;
  switch (status) {
    case DeliveryStatusType.ForceClose:
      return {
        title: t(isPermanent ? 'open_close.close_always' : 'open_close.closetemporary'),
        description: untilForceEnd(business),
      };
    case DeliveryStatusType.ForceOpen:
      return {
        title: t(isPermanent ? 'open_close.open_always' : 'open_close.opentemporary'),
        description: untilForceEnd(business),
      };
    case DeliveryStatusType.ForceHoliday: {
      // A part-day holiday needs only the time of its end, without a date.
      const {end} = getTemporaryCloseTimes(business);
      return {title: t('open_close.closetemporary'), description: end ? until(formatDate(end, 'HH:mm')) : ''};
    }
    case DeliveryStatusType.Holiday:
    case DeliveryStatusType.HolidayForever: {
      const {start, end} = getTemporaryCloseDays(business);
      // A range needs both days, so with one missing only the general title remains.
      if (!start || !end) return {title: t('open_close.closetemporary'), description: ''};
      const days = [start, end].map(date => formatDate(date, 'DD/MM/YY'));
      return {title: t('open_close.holiday.revampDate'), description: days.join(' - ')};
    }
    default:
      // An empty `opensAt` becomes the description itself, so no sentence with a gap appears.
      return {
        title: t('open_close.closeRevamp'),
        description: opensAt && t('open_close.closeUntil', {time: opensAt}),
      };
  }
}
