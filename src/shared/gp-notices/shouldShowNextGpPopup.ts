import {getRemoteConfigValue} from '@/config/remoteConfig';
import {dateLib} from '@/i18n/dates';
import {isThaiLocale} from '@/i18n/i18n';
import type {StorageState} from '@/store/storageState';

import type {GpNotice} from './noticePopup';

/** Returns when the new commission rate takes effect, in seconds since 1970. 0 if the notice has no valid date. */
function effectiveDateOf({contentThai, contentEnglish}: GpNotice): number {
  const content = isThaiLocale() ? contentThai : contentEnglish;
  try {
    return Number(JSON.parse(content ?? '')?.effectiveDate) || 0;
  } catch {
    return 0;
  }
}

/**
 * True if this notice is due: the user hasn't put it off in the last days, or the new rate takes effect today and
 * `forceShowOnEndDate` is set. `seen`: when each notice was put off.
 */
export function shouldShowNextGpPopup(seen: StorageState['seenNoticePopupIdDate'], notice: GpNotice): boolean {
  const {hideDurationInDays, forceShowOnEndDate} = getRemoteConfigValue('gpIncreaseNoticeConfig');
  const putOffAt = seen[`${notice.gpContractId}_${notice.popupId}`];
  if (!putOffAt || dateLib().diff(putOffAt, 'day') >= hideDurationInDays) return true;
  const effectiveDate = effectiveDateOf(notice);
  const takesEffectToday = effectiveDate > 0 && dateLib().isSame(effectiveDate * 1000, 'day');
  return forceShowOnEndDate && takesEffectToday;
}
