import {useRemoteConfigValue} from '@/config/remoteConfig';

import type {ChecklistNotice, Notice} from './notice';
import {useGpContractNotice, usePosContractNotice} from './useContractNotices';
import {useCustomAlertNoticeConfig} from './useCustomAlertNoticeConfig';
import {useFinanceNotice} from './useFinanceNotice';
import {useOnboardingChecklist} from './useOnboardingChecklist';
import {useRepaymentNotice} from './useRepaymentNotice';

/**
 * Returns the notices of the home, in the order of the remote setting `noticePriority`. Notices that the setting
 * doesn't list come first.
 */
export function useAlertNoticeData(): (Notice | ChecklistNotice)[] {
  const priority = useRemoteConfigValue('noticePriority');
  const notices = [
    useFinanceNotice(),
    useGpContractNotice(),
    usePosContractNotice(),
    ...useRepaymentNotice(),
    useOnboardingChecklist(),
    useCustomAlertNoticeConfig('customAlertNotice'),
    useCustomAlertNoticeConfig('customAlertNotice2'),
  ];
  return notices
    .filter(notice => notice !== undefined)
    .sort((one, other) => priority.indexOf(one.key) - priority.indexOf(other.key));
}
