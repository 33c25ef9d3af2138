/*
 * Shows one card that tells a shop without delivery what to do next or why it can't go on.
 * `chooseVariant` turns the shop's state into a variant, `cards` supplies the picture, texts and
 * step for it, and a feature flag selects one of two looks. The button dispatches the card's step
 * as a thunk. Before an invitation to sign up for a contract can appear, the contract status has
 * to be in the store.
 */
import {StyleSheet, View} from 'react-native';

import {useRevampHomePageEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {actionsEpayment} from '@/shared/finance/operations/epayment';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useEnsureLoaded} from '@/store/useEnsureLoaded';
import {useRestaurant} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Message} from '@/ui/Message';
import {TryAgainLine} from '@/ui/TryAgainLine';
import {Frame, Gray, Radius, Space} from '@/ui/tokens';

import {useIsWaitingSubmitGp} from '../contract/useIsWaitingSubmitGp';
import {type Card, cards} from './cards';
import {chooseVariant} from './variant';

/**
 * Stacks the picture above the texts. The button needs both a label and a step, so the card for a
 * region without service, which has neither, shows only its texts.
 */
function ClassicCard({Picture, classic: {title, description, button}, step}: Card) {
  const dispatch = useAppDispatch();
  return (
    <View style={styles.classic}>
      <Picture />
      <Message title={t(title)} text={t(description)} />
      {button && step && (
        <AppButton text={t(button)} onPress={() => dispatch(step)} style={styles.button} testID="openDelivery_button" />
      )}
    </View>
  );
}

/**
 * Puts the texts on the left and a smaller picture on the right. The fixed 110 by 80 replaces the
 * picture's own size, while its `viewBox` keeps the drawing in proportion.
 */
function RevampedCard({Picture, revamped: {title, description, button}, step}: Card) {
  const dispatch = useAppDispatch();
  return (
    <View style={styles.revamped}>
      <View style={styles.texts}>
        <AppText fontSize="S16" fontWeight="Medium">
          {t(title)}
        </AppText>
        <AppText fontSize="S12" color={Gray[550]}>
          {t(description)}
        </AppText>
        {button && step && (
          <AppButton
            size="small"
            text={t(button)}
            onPress={() => dispatch(step)}
            style={styles.smallButton}
            testID="openDelivery_button"
          />
        )}
      </View>
      <Picture width={110} height={80} />
    </View>
  );
}

/**
 * Used only in the classic look, for a shop whose menu is already approved. It has no entry in
 * `cards`, so its texts are set here.
 */
const OutOfRegionNotice = () => (
  <View style={styles.notice}>
    <AppText fontWeight="Bold">{t('onboarding.openDeliveryOutOfServiceRegion.title')}</AppText>
    <AppText color={Gray[550]}>{t('onboarding.openDeliveryOutOfServiceRegion.description')}</AppText>
  </View>
);

/** For a shop that doesn't deliver yet: shows the reason, or a button for the next step. */
export function OpenDelivery() {
  const business = useRestaurant();
  const isContractPending = useIsWaitingSubmitGp();
  const isRevamped = useRevampHomePageEnabled();
  // Tests for `undefined` alone, so any other value, even `null`, counts as a known answer.
  const isContractKnown = useAppSelector(({ePayment}) => ePayment.value.gpContract !== undefined);
  // Stays `undefined` without a shop, and also when `chooseVariant` finds nothing to show. Both
  // cases end in `return null` below.
  const variant = business && chooseVariant(business, isContractPending);
  // Don't invite a shop to apply for a contract until it is known whether it has applied.
  const isReady = variant !== 'SignUpGp' || isContractKnown;
  // Only the `SignUpGp` variant can be unready, so the other cards don't wait for the contract
  // status.
  const [load, hasFailed] = useEnsureLoaded(isReady, ({businessInformation: {publicId}}) =>
    actionsEpayment.getAllEpaymentStatus(publicId),
  );
  // This check must come before the one for `isReady`: after a failed load the status is still
  // unknown, and the home would show nothing instead of the retry line.
  if (hasFailed) return <TryAgainLine onPress={load} />;
  if (!variant || !isReady) return null;
  // The revamped home has one card for both cases.
  if (variant === 'OpenDeliveryOutOfRegion') {
    return isRevamped ? <RevampedCard {...cards.OutOfServiceRegion} /> : <OutOfRegionNotice />;
  }
  // The branch above has removed `OpenDeliveryOutOfRegion`, the one variant without an entry in
  // `cards`, so the lookup finds a card here.
  return isRevamped ? <RevampedCard {...cards[variant]} /> : <ClassicCard {...cards[variant]} />;
}

const styles = StyleSheet.create({
  classic: {alignItems: 'center', gap: Space.S4, paddingVertical: Space.S8},
  button: {width: '100%', maxWidth: 480, marginTop: Space.S8},
  revamped: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    padding: Space.S16,
    borderRadius: Radius.R16,
    backgroundColor: Gray.white,
    boxShadow: '0 1px 4px #0000000F',
  },
  texts: {flex: 1, gap: Space.S4},
  smallButton: {alignSelf: 'flex-start', marginTop: Space.S4},
  notice: {...Frame, padding: Space.S12},
});
