/*
 * Shows the borrower's name and masked id, and leaves the press on the main button to `useSignUp`,
 * which decides between the terms and the bank's app. On opening, the page requests the offer and
 * the terms independently of each other, and reads the offer back from the store. An offer that is
 * already there stays visible during a new request, so the waiting and failure states appear only
 * without one. Closing the page and coming back from the bank both end at home.
 */
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';
import {fireAndForget} from '@/base/fireAndForget';
import {getHomeScreenName, navigate} from '@/base/navigate';
import {useLoad} from '@/base/useLoad';
import {t} from '@/i18n/i18n';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CloseButton} from '@/ui/CloseButton';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {NoRows} from '@/ui/NoRows';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Orange, Radius, Space} from '@/ui/tokens';
import {useOnAppForeground} from '@/ui/useOnAppForeground';

import {isFinalLoanPageInFront} from '../../bankApp';
import {selectBankOffer} from '../../offers';
import {actionsCoLending} from '../../operations/coLending';
import {NationalIdPicture} from '../../pictures';
import {trackClickingAcceptInSharingContractDetail, trackImpressDataSharingContractDetail} from '../../trackers';
import {useSignUp} from './useSignUp';

/**
 * Also runs when the app returns to the foreground with the final loan page in front, so that
 * return is tracked as a 'close' click as well.
 */
const closeAndGoHome = () => {
  trackClickingAcceptInSharingContractDetail.click('close');
  navigate(getHomeScreenName());
};

/** Shows in whose name the shop applies for the bank's loan, and continues to the bank. */
export default function ColendingApproved() {
  const dispatch = useAppDispatch();
  const restaurant = useShopIfManaged();
  const olderOffer = useAppSelector(({coLending}) => coLending.loanBorrowerCandidate.value);
  const offer = useAppSelector(selectBankOffer);
  const {loadTerms, signUp, isBusy} = useSignUp();

  // Without a managed shop nothing is requested, and the load ends without a failure. The shop's
  // id is the dependency, so another shop gets its own request.
  const [loadOffer, hasFailed, isLoading] = useLoad(async () => {
    if (restaurant) await dispatch(actionsCoLending.getLoanBorrowerCandidate2());
  }, [restaurant?.id]);
  // The name in `value` wins over the one in the selected offer, and an empty text stands in when
  // both are absent. The masked id comes from the selected offer alone.
  const borrowerName = olderOffer?.name ?? offer?.name ?? '';
  // Only a first load counts: during a refresh with an offer in the store this is false, so
  // neither the details nor the button are blocked.
  const isOfferLoading = isLoading && !offer;

  // As an effect event this can call `loadTerms`, which is created during rendering, while the
  // effect below keeps an empty dependency list and runs on mount only.
  const trackAndLoadTerms = useEffectEvent(() => {
    trackImpressDataSharingContractDetail.impress();
    // Nothing waits for this load. If it fails, `signUp` finds the terms not loaded and requests
    // them again when the button is pressed.
    fireAndForget(loadTerms());
  });
  useEffect(() => trackAndLoadTerms(), []);
  // The user has mostly been in the bank's app, so go home.
  useOnAppForeground(() => isFinalLoanPageInFront() && closeAndGoHome());

  return (
    <CustomSafeAreaView hasHeader={false} style={styles.page}>
      <CloseButton onPress={closeAndGoHome} size={20} testID="colendingApproved_close" />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.picture}>
          <NationalIdPicture height="100%" width="100%" />
        </View>
        <AppText fontSize="S18" fontWeight="Bold" role="heading" textAlign="center">
          {t('coLending.onboarding.approve.title')}
        </AppText>
        <NoRows isFetching={isOfferLoading} hasFailed={hasFailed && !offer} retry={loadOffer}>
          <View style={styles.borrower}>
            <Icon name="Profile" color={Gray[550]} />
            <View style={styles.texts}>
              <AppText>{t('coLending.onboarding.approve.name') + borrowerName}</AppText>
              <AppText>{`${t('coLending.onboarding.approve.id')} ${offer?.maskedNationalId ?? ''}`}</AppText>
            </View>
          </View>
        </NoRows>
        <AppText color={Orange[600]} fontWeight="Bold" textAlign="center">
          {t('coLending.onboarding.approve.warning')}
        </AppText>
        <AppButton
          disabled={isBusy || isOfferLoading}
          onPress={signUp}
          style={styles.button}
          testID="colendingApproved_signUp"
          text={t('coLending.onboarding.approve.signUp')}
        />
        <AppText color={Gray[550]} textAlign="center">
          {t('coLending.onboarding.approve.note')}
          <AppText color={Orange[600]} onPress={() => startSalesforceChat({restaurant})} role="link">
            {t('coLending.onboarding.approve.helpCenter')}
          </AppText>
        </AppText>
      </ScrollView>
    </CustomSafeAreaView>
  );
}

/**
 * The drawing fills its box, so `picture` sets the size. The limits agree with the ratio: 360 wide
 * at 1.5 is 240 high.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {...Column.Form, alignItems: 'center', gap: Space.S16, padding: Space.S16},
  picture: {width: '80%', maxWidth: 360, maxHeight: 240, aspectRatio: 1.5},
  borrower: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    gap: Space.S12,
    padding: Space.S16,
    borderRadius: Radius.R8,
    backgroundColor: Gray.white,
    boxShadow: '0 1px 4px #0000001F',
  },
  texts: {flex: 1},
  button: {width: '100%'},
});
