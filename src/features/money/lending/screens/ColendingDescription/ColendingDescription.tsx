/*
 * Presents the loan and leads into the application, along a way chosen by the bank's status in the
 * store. `PROCESSED` leads to the approval page, `WAIT_FOR_PROCESS` removes the button, and any
 * other status leads to the consent for data sharing. The banner picture, the amount and the
 * status are read from the store as they are; the page requests a new offer only when the user
 * goes on to the approval page.
 */
import {useEffect, useEffectEvent} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Orange, Radius, Space} from '@/ui/tokens';

import {BannerColendingOnboarding} from '../../banner/BannerColendingOnboarding';
import {BannerState, BannerType} from '../../bannerState';
import {selectBankLoanStatus, selectBankOfferAmount} from '../../offers';
import {actionsCoLending} from '../../operations/coLending';
import {trackApproxLoanValue, trackClickingInColendingPage} from '../../trackers';
import {ColendingFaq} from './ColendingFaq';
import {DescriptionCard} from './DescriptionCard';

/** The credit limit with which every shop starts, in baht. */
const STARTING_LIMIT = 5000;

/**
 * Takes no props: the figure is the constant, not the shop's own offer, which goes to the banner
 * below it. The format groups the thousands, so 5000 appears as ฿5,000.
 */
const StartingLimit = () => (
  <View style={styles.limit}>
    <AppText color={Gray[700]} fontWeight="Bold" role="heading">
      {t('coLending.onboarding.detail.estTitle')}
    </AppText>
    <AppText color={Orange[600]} fontSize="S48" fontWeight="Bold">
      {`฿${formatNumber(STARTING_LIMIT, '0,0')}`}
    </AppText>
    <AppText color={Gray[550]} fontWeight="Medium" textAlign="center">
      {t('coLending.onboarding.detail.estSubTitle')}
    </AppText>
  </View>
);

/** Describes the bank's loan, and lets the shop apply for it. */
export default function ColendingDescription() {
  const dispatch = useAppDispatch();
  const picture = useAppSelector(({config}) => config.value?.omxConfig.loanBannerImageUrl);
  const amount = useAppSelector(selectBankOfferAmount);
  const applicationStatus = useAppSelector(selectBankLoanStatus);
  // Decides both the text of the button and where `apply` leads, so the two can't disagree.
  const canContinueAtBank = applicationStatus === BannerState.PROCESSED;

  // Tracks the amount that is known on mount. The effect doesn't run again, so an amount that
  // arrives later isn't tracked, and a missing one sends nothing.
  const trackAmount = useEffectEvent(() => {
    if (amount) trackApproxLoanValue.impress(String(amount));
  });
  useEffect(() => trackAmount(), []);

  const askForHelp = () => {
    trackClickingInColendingPage('FAQ');
    navigate('supportCenterHome');
  };
  const apply = () => {
    trackClickingInColendingPage('apply');
    // The consent has to come first for a shop whose application isn't processed. Returning here
    // also keeps this path from requesting the offer.
    if (!canContinueAtBank) {
      navigate('colendingDataSharing');
      return;
    }
    // Opens the page before the request and doesn't wait for it, so a slow or failed answer can't
    // hold up the user. The approval page reads the result from the store, and has its own load
    // with a retry.
    navigate('colendingApproved');
    fireAndForget(dispatch(actionsCoLending.getLoanBorrowerCandidate2()));
  };

  // The button bar stands outside the scroll view, so it stays in reach while the text scrolls. It
  // is left out while the application waits, so `apply` never has to handle that status.
  return (
    <CustomSafeAreaView style={styles.page}>
      <ScrollView>
        <Image source={{uri: picture}} style={styles.picture} />
        <View style={styles.content}>
          <StartingLimit />
          <BannerColendingOnboarding type={BannerType.SECONDARY} loanValue={String(amount)} />
          <View style={styles.section}>
            <AppText color={Gray[700]} fontSize="S16" fontWeight="Bold" role="heading">
              {t('coLending.onboarding.detail.titleLoan')}
            </AppText>
            <DescriptionCard />
            <AppText color={Gray[550]} fontSize="S12">
              {t('coLending.onboarding.detail.condition')}
            </AppText>
          </View>
          <View style={styles.line} />
          <ColendingFaq />
          <AppButton
            mode="flat"
            onPress={askForHelp}
            size="medium"
            startIcon={<Icon name="Question" color={Gray[500]} height={16} width={16} />}
            testID="more-question-button"
            text={t('coLending.onboarding.detail.moreQuestion')}
          />
        </View>
      </ScrollView>
      {applicationStatus !== BannerState.WAIT_FOR_PROCESS && (
        <ButtonBar
          onPress={apply}
          testID="signUp_loan"
          text={t(canContinueAtBank ? 'coLending.onboarding.detail.signUp' : 'coLending.onboarding.detail.register')}
        />
      )}
    </CustomSafeAreaView>
  );
}

/**
 * The ratio gives the picture its height without knowing the image: 400 wide means 160 high. The
 * negative margin then pulls the content up over the picture's lower edge.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  picture: {...Column.Form, aspectRatio: 2.5},
  content: {
    ...Column.Form,
    gap: Space.S24,
    marginTop: -Space.S16,
    paddingHorizontal: Space.S16,
    paddingBottom: Space.S24,
  },
  limit: {
    alignItems: 'center',
    padding: Space.S16,
    borderRadius: Radius.R8,
    backgroundColor: Gray.white,
    boxShadow: '0 1px 4px #0000001F',
  },
  section: {gap: Space.S16},
  line: {height: 1, backgroundColor: Gray[100]},
});
