/*
 * Shows the loan invitation when the store marks it as due and `useCanShowInvitation` lets it
 * through. Both buttons hand the shop's id to a callback that came with the toast and then track
 * the choice. Neither handler hides the card itself; it draws nothing once `isVisible` is false.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useCanShowInvitation} from '@/shared/tutorials/useCanShowInvitation';
import {useAppSelector} from '@/store/hooks';
import {useRestaurantId} from '@/store/useRestaurant';

import {AppText} from '@/ui/AppText';
import type {CustomToast} from '@/ui/customToast';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';
import {Action, Actions, Card} from './Card';
import {LoanPicture} from './pictures';
import {trackDismissLoanToast, trackRegisterLoanToast} from './trackers';

/**
 * `Extract` picks the loan member of the union, so the callbacks keep the types declared there.
 */
type Props = Pick<Extract<CustomToast, {type: 'loanToast'}>, 'position' | 'onLater' | 'onApply'>;

/** Invites the shop to apply for a loan. */
export function LoanToast({position, onLater, onApply}: Props) {
  const isDue = useAppSelector(state => state.coLending.loanBorrowerCandidate.toastVisible);
  const isVisible = useCanShowInvitation('loan', isDue);
  const businessId = useRestaurantId();
  // Must stay below the hooks, since React needs the same hooks to run on each render.
  if (!isVisible) return null;

  const putOff = () => {
    // Without a shop id the press does nothing, and isn't tracked either.
    if (!businessId) return;
    onLater(businessId);
    trackDismissLoanToast(businessId);
  };
  const apply = () => {
    // Unlike in `putOff`, a missing shop id only skips the callback and the tracking; the page
    // still opens.
    if (businessId) {
      onApply(businessId);
      trackRegisterLoanToast(businessId);
    }
    // The page to apply, despite its name.
    navigate('colendingApproved');
  };

  return (
    <Card position={position} style={styles.card} testID="loanToast">
      <View style={styles.row}>
        <LoanPicture />
        <View style={styles.texts}>
          <AppText color={Gray[700]}>{t('loan.toast.header')}</AppText>
          <AppText color={Gray[550]}>{t('loan.toast.description')}</AppText>
        </View>
      </View>
      <Actions>
        <Action label={t('loan.toast.later')} color={Gray[550]} onPress={putOff} />
        <Action label={t('loan.toast.signup')} color={Orange[600]} onPress={apply} />
      </Actions>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: {marginHorizontal: Space.S16, borderRadius: Radius.R8},
  row: {flexDirection: 'row', alignItems: 'center', gap: 25, paddingRight: 20},
  texts: {flex: 1},
});
