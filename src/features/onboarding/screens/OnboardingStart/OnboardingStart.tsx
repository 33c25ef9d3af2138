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
import {Message} from '@/ui/Message';
import {ScrollView} from '@/ui/ScrollView';
import {Gray, Space} from '@/ui/tokens';
import {resetMispressGuard} from '@/ui/useMispressGuard';
import {eventOnboarding} from '../../state/onboarding';
import {StartPicture} from '../../steps/pictures';
import {SkipLink} from '../../steps/SkipLink';
import {trackOnboardingStart} from '../../steps/trackers';
import {useSkipOnboardingMenuFlow} from '../../steps/useSkipOnboardingMenuFlow';

/** Where a new shop begins to prepare itself for delivery, or puts it off. */
export default function StartOnBoard() {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  const skipsMenu = useSkipOnboardingMenuFlow();
  // Dishes may have got their group since the home has counted them.
  useLoadEachVisit(true, ({id}) => actionsMenuStatistics.countMenu(id));

  const initProgressBar = useEffectEvent(() => {
    trackOnboardingStart.impress();
    const hoursSteps = getDeliveryHours(shop).length > 0 ? 0 : 1;
    const menuSteps = skipsMenu ? 0 : 2;
    const length = 4 + hoursSteps + menuSteps;
    dispatch(eventOnboarding.setStep(Array.from({length}, (_, index) => index === 0)));
  });
  useEffect(() => initProgressBar(), []);

  // Its home has opened the steps on a device at the counter, and somebody has done them on another one.
  const isDone = shop?.onboardingSuccess === true;
  const [wasDoneAtStart] = useState(isDone);
  const isDoneElsewhere = useIsFocused() && isDone && !wasDoneAtStart;
  useEffect(() => {
    if (!isDoneElsewhere) return;
    resetMispressGuard();
    goBack();
  }, [isDoneElsewhere]);

  const skip = () => {
    trackOnboardingStart.skip();
    goBack();
  };
  // A link leads here without the home's question.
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
