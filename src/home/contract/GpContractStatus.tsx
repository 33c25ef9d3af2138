/*
 * Shows a card about the shop's contract and opens the page that explains its state. `textsOf`
 * turns the state from the store into a title and a description; the card is missing if there is
 * no text or if `useIsWaitingSubmitGp` says no. An approved contract leads to a help article, the
 * other states lead to the contract page.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {CONTRACT_STATE} from '@/base/constants/businesses';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {APPROVED, DRAFT_STATE, REJECT, VERIFY} from '@/shared/finance/contractStates';
import {eventEPayment} from '@/shared/finance/state/ePayment';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Red, Space} from '@/ui/tokens';

import {useIsWaitingSubmitGp} from './useIsWaitingSubmitGp';

/**
 * The first match wins, so the order of the checks decides if a state is in more than one list. A
 * state that matches nothing gives undefined, which hides the card. `inServiceRegion` matters for
 * approved contracts only.
 */
function textsOf(state: string, inServiceRegion: boolean): [title: string, description: string] | undefined {
  if (DRAFT_STATE.includes(state)) return [t('gp.gp_draft'), t('gp.gp_draft_description')];
  if (state === CONTRACT_STATE.PENDING_DEPOSIT) return [t('gp.gp_desposit'), t('gp.gp_desposit_description')];
  if (VERIFY.includes(state)) return [t('gp.gp_verify'), t('gp.gp_verify_description')];
  if (REJECT.includes(state)) return [t('gp.gp_reject'), t('gp.gp_reject_description')];
  if (!APPROVED.includes(state)) return undefined;
  return inServiceRegion
    ? [t('gp.gpApprovedTitle'), t('gp.gpApprovedDescription')]
    : [t('gp.gpApprovedOutOfServiceTitle'), t('gp.gpApprovedOutOfServiceDescription')];
}

/** Shows the state of the shop's application for a commission (GP) contract. */
export function GpContractStatus() {
  const dispatch = useAppDispatch();
  // Read together with the state: the tests expect a card for `SALE_REJECTED` even when the
  // contract is enabled.
  const isNotInForce = useIsWaitingSubmitGp();
  // Undefined without a managed shop, and then treated like a shop outside the region.
  const inServiceRegion = useRestaurant()?.businessInformation.inServiceRegion;
  // An empty string stands for a contract that isn't loaded or doesn't exist.
  const state = useAppSelector(({ePayment}) => ePayment.value.gpContract?.state) ?? '';
  const articleUrl = useAppSelector(({config}) => config.value?.omxConfig.zendeskFaq2ArticleUrl) ?? '';

  // The next home loads the contract again, and shows nothing here until then.
  useEffect(
    () => () => {
      // In the cleanup, so it runs when the card unmounts. `dispatch` stays the same between
      // renders, so a render doesn't trigger it.
      dispatch(eventEPayment.resetEpayment());
    },
    [dispatch],
  );

  const texts = textsOf(state, Boolean(inServiceRegion));
  // This return has to stay below the hooks, because React needs the same hooks in each render.
  if (!isNotInForce || !texts) return null;
  const [title, description] = texts;
  const openDetails = () => {
    // For example, `APPROVED` opens the article, whose address is empty until the config has
    // loaded, while `pending_deposit` opens the contract.
    if (APPROVED.includes(state)) navigate('omxWebview', {title: t('supportCenter.faq'), url: articleUrl});
    else navigate('contract');
  };
  return (
    <TouchableOpacity
      onPress={openDetails}
      style={[styles.card, REJECT.includes(state) && styles.rejected]}
      testID="manageBranch_gpContract"
    >
      <View style={styles.texts}>
        <AppText fontSize="S16" fontWeight="Bold">
          {title}
        </AppText>
        <AppText>{description}</AppText>
      </View>
      <Icon name="InfoCircle" width={24} height={24} color={Gray[700]} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: {
    ...Frame,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    padding: Space.S12,
    backgroundColor: Gray.white,
  },
  rejected: {borderColor: Red[600], backgroundColor: Red[10]},
  texts: {flex: 1},
});
