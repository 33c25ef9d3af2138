import {isFeatureFlagEnabled} from '@/config/flags';
import {dateLib} from '@/i18n/dates';
import {selectUserId} from '@/store/selectUserId';
import type {RootState} from '@/store/types';

/** Returns a new id by which the support service's pages and agents identify a conversation. */
export function createCustomerChatId(state: RootState): string {
  const user = `OMX_${selectUserId(state) ?? 0}`;
  if (isFeatureFlagEnabled('dpq.omx-app.change-customer-chat-id-format.allowed-version')) {
    return `${user}_${dateLib().format('YYYYMMDD_HHmmss.SSS')}`;
  }
  const randomNumber = 1000 + Math.floor(Math.random() * 9001);
  return `${user}_${new Date().toUTCString()}_${randomNumber}`;
}
