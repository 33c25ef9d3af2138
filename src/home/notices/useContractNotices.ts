/*
 * Two hooks each turn store state into a yellow notice card, or into `undefined` when there is
 * nothing to tell. They only read the store and leave loading the contract and subscription data
 * to other code. Pressing a card tracks the click and then opens the page of that contract.
 */
import {POS_SUBSCRIPTION_STATUS} from '@/base/constants/businesses';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {NoticeKey} from '@/config/homeItems';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {Yellow} from '@/ui/tokens';

import type {Notice} from './notice';

/**
 * The element type is `unknown` so that `includes` accepts the status of a registration that may
 * be absent, without a cast.
 */
const activeStates: readonly unknown[] = [POS_SUBSCRIPTION_STATUS.ACTIVE, POS_SUBSCRIPTION_STATUS.PENDING_CANCELLATION];

/** Says that the commission (GP) contract has new terms. */
export function useGpContractNotice(): Notice | undefined {
  const isDue = useAppSelector(({ePayment}) => ePayment.value.gpContractVersion?.show_banner);
  if (!isDue) return undefined;
  return {
    key: NoticeKey.GpContract,
    title: t('e_payment.popup.banner.revamp.title'),
    description: t('e_payment.popup.banner.revamp.description'),
    icon: 'AlertRoamly',
    bgColor: Yellow[100],
    onPress: () => {
      customTrackEvent({ec: 'roamlyGPNotice', ea: EVENT_ACTION.click});
      navigate('gpContractVersion');
    },
  };
}

/** Says that the shop has to sign new terms for its point-of-sale (POS) service. */
export function usePosContractNotice(): Notice | undefined {
  // All three conditions must hold, so a user without the contract permission isn't sent to a page
  // for signing. While the contract or the registration is absent, `?.` gives `undefined` and no
  // notice appears.
  const isDue = useAppSelector(
    state =>
      state.posContract.value?.isSigningRequired &&
      activeStates.includes(state.posSubscription.registration?.status) &&
      hasPermissionInNamespace(state, 'CONTRACT_CONTRACT'),
  );
  if (!isDue) return undefined;
  return {
    key: NoticeKey.PosContract,
    title: t('posSubscription.contract_change_title'),
    description: t('posSubscription.contract_change_sub_title'),
    icon: 'AlertMonitor',
    bgColor: Yellow[100],
    onPress: () => {
      customTrackEvent({ec: 'posContractNotice', ea: EVENT_ACTION.click});
      navigate('posContract');
    },
  };
}
