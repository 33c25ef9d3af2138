/*
 * Ends the onboarding with a page that has two variants, depending on whether the shop is in the
 * GP programme or waits for its contract. That one flag picks the texts, the main button, the skip
 * link and the tracking event. Each button tracks the press, may complete the onboarding on the
 * server, and moves on without waiting for the answer. A failed request is shown as a message and
 * doesn't hold the user here.
 */
import {type ReactNode, useEffect, useEffectEvent} from 'react';
import {StyleSheet} from 'react-native';
import {getHomeScreenName, navigate} from '@/base/navigate';
import {showFailure} from '@/base/showFailure';
import {t} from '@/i18n/i18n';
import {isWaitingSubmitGp} from '@/shared/shop/isWaitingSubmitGp';
import {useIsMartPharmacy} from '@/shared/shop/pharmacy';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {useRestaurant} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Message} from '@/ui/Message';
import {ScrollView} from '@/ui/ScrollView';
import {Gray, Space} from '@/ui/tokens';
import {openGpForm} from '../../steps/openGpForm';
import {OpenedPicture} from '../../steps/pictures';
import {SkipLink} from '../../steps/SkipLink';
import {trackOnboardingEnd} from '../../steps/trackers';
import {hasGroupedItems, useShopMenuStatistics} from '../../steps/useSkipOnboardingMenuFlow';

/**
 * Congratulates the shop. Then opens the home, the menu, or the sign-up for the commission (GP) programme, without
 * which a shop can't sell.
 */
export default function EndPage() {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  const statistics = useShopMenuStatistics();
  const isPharmacy = useIsMartPharmacy();
  // A shop whose contract is still pending is treated as a member, so that it isn't asked to sign
  // up a second time.
  const hasPendingContract = useAppSelector(({ePayment}) => isWaitingSubmitGp(shop, ePayment.value.gpContract));
  const {grossProfitInformation, uiMode} = shop?.businessInformation ?? {};
  // Until the shop is loaded, `enabled` is undefined, which doesn't count as membership.
  const isMember = grossProfitInformation?.enabled === true || hasPendingContract;

  // As an effect event, this reads the current `isMember` without being a dependency of the
  // effect.
  const trackOpening = useEffectEvent(() =>
    isMember ? trackOnboardingEnd.impressSignUpGP() : trackOnboardingEnd.impressNotSignUpGP(),
  );
  // Runs once, on opening. If the membership changes while the page is open, no second event is
  // sent.
  useEffect(() => trackOpening(), []);

  /**
   * Completes the onboarding on the server. The step before has tried this, too, but may have failed. "Skip" and "Add
   * more items" complete it even without a menu.
   */
  const finish = () => dispatch(actionsRestaurant.onBoardingSuccess(shop)).catch(showFailure);
  // Used by the main button in both variants. If the statistics don't pass the check, the user
  // still moves on, but the onboarding isn't completed here.
  const finishIfMenuReady = () => {
    if (hasGroupedItems(statistics, 1)) finish();
  };
  // Only shops outside the programme see this link. It leads to the banner, which offers the
  // sign-up once more.
  const skip = () => {
    trackOnboardingEnd.skip();
    finish();
    navigate('onboardingGPBanner');
  };
  // Completes the onboarding without the check, since the user is just leaving to add the items.
  // Pharmacies don't get this button.
  const addMoreMenu = () => {
    finish();
    trackOnboardingEnd.addMoreMenu();
    navigate('manageMenu');
  };
  const done = () => {
    trackOnboardingEnd.done();
    finishIfMenuReady();
    navigate(getHomeScreenName());
  };
  // Doesn't navigate itself: what opens next is up to `openGpForm`.
  const join = () => {
    trackOnboardingEnd.signUpGP({domain: uiMode});
    finishIfMenuReady();
    dispatch(openGpForm());
  };
  // The three props are spread into the button bar together, so handler, test ID and label can't
  // get mixed between the variants.
  const next = isMember
    ? {onPress: done, testID: 'onboardingEnd_done', text: t('onboarding.done')}
    : {onPress: join, testID: 'onboardingEnd_joinGP', text: t('onboarding.button.readyForDelivery')};
  return (
    <CustomSafeAreaView hasHeader={false} style={styles.page}>
      {!isMember && <SkipLink onPress={skip} testID="onboardingEnd_skip" />}
      <Delivery
        description={t(isMember ? 'onboarding.finishWithGPDescription' : 'onboarding.finish_description')}
        image={<OpenedPicture width="100%" height={200} />}
        title={t(isMember ? 'onboarding.finishWithGP' : 'onboarding.finish')}
      />
      <ButtonBar {...next}>
        {!isPharmacy && (
          <AppButton
            mode="secondary"
            onPress={addMoreMenu}
            testID="onboardingEnd_addMoreMenu"
            text={t('onboarding.button.addmenu')}
          />
        )}
      </ButtonBar>
    </CustomSafeAreaView>
  );
}

/** The congratulation, in the middle of the page. */
const Delivery = ({title, description, image}: {title: string; description: string; image: ReactNode}) => (
  <ScrollView contentContainerStyle={styles.content} testID="endOnboarding_congrats">
    {image}
    <Message title={title} text={description} />
  </ScrollView>
);

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {flexGrow: 1, justifyContent: 'center', gap: Space.S8, padding: Space.S16},
});
