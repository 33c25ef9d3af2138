import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet} from 'react-native';
import {goBack, navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {actionsMenuStatistics} from '@/shared/menu/operations/menuStatistics';
import {getDeliveryHours} from '@/shared/shop/openingHours';
import {requirePermission} from '@/shared/shop/requirePermission';
import {useAppDispatch} from '@/store/hooks';
import {useLoadEachVisit} from '@/store/useEnsureLoaded';
import {useRestaurant} from '@/store/useRestaurant';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {forgetLastPress} from '@/ui/guardUncovered';
import {Message} from '@/ui/Message';
import {ScrollView} from '@/ui/ScrollView';
import {Gray, Space} from '@/ui/tokens';
import {StartPicture} from '../../steps/pictures';
import {SkipLink} from '../../steps/SkipLink';
import {trackOnboardingStart} from '../../steps/trackers';
import {useSkipOnboardingMenuFlow} from '../../steps/useSkipOnboardingMenuFlow';
import {startProgressBar} from '../../steps/useStep';

/** The first page of the onboarding. A new shop can start the steps, or skip them. */
export default function StartOnBoard() {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  const skipsMenu = useSkipOnboardingMenuFlow();
  // Staff may have added items to groups since the home has loaded these numbers.
  const isLoadedByHome = true;
  useLoadEachVisit(isLoadedByHome, ({id}) => actionsMenuStatistics.loadItemCounts(id));

  const begin = useEffectEvent(() => {
    trackOnboardingStart.impress();
    dispatch(startProgressBar({skipsHours: getDeliveryHours(shop).length > 0, skipsMenu}));
  });
  useEffect(() => begin(), []);

  // If staff complete the steps on another device, this page closes.
  const isDone = shop?.onboardingSuccess === true;
  const [wasDoneAtStart] = useState(isDone);
  const isDoneElsewhere = useIsFocused() && isDone && !wasDoneAtStart;
  useEffect(() => {
    if (!isDoneElsewhere) return;
    // The user may be about to press here. This press must not hit a button of the page below.
    forgetLastPress();
    goBack();
  }, [isDoneElsewhere]);

  const skip = () => {
    trackOnboardingStart.skip();
    goBack();
  };
  // A deep link opens this page without the home's check of the permission.
  const start = requirePermission('BIZINFO_MANAGE_DELIVERY_STATUS', () => {
    trackOnboardingStart.next();
    navigate('onboardingBasicInfo');
  });
  return (
    <CustomSafeAreaView hasHeader={false} style={styles.page}>
      <SkipLink onPress={skip} testID="onboarding_skip" />
      <ScrollView contentContainerStyle={styles.content}>
        <StartPicture width="100%" height={200} />
        <Message title={t('onboarding.main_title')} text={t('onboarding.main_description')} />
      </ScrollView>
      <ButtonBar onPress={() => dispatch(start)} testID="onboarding_start" text={t('onboarding.button.start')} />
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {flexGrow: 1, justifyContent: 'center', gap: Space.S8, padding: Space.S16},
});
