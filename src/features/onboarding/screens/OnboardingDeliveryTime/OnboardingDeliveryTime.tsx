import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import type {ScreenProps} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {DEFAULT_PERIOD, type Period} from '@/shared/workingHours/periods';
import {usePeriodPicker} from '@/shared/workingHours/usePeriodPicker';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {Saving} from '@/ui/Saving';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';
import {trackOnboardingDeliveryTime} from '../../steps/trackers';
import {useStep} from '../../steps/useStep';
import {DateRow} from './DateRow';
import {groupDays, NO_GROUP, setGroup, toggleDay, toHours} from './dayGroups';

/** Asks when the shop delivers: the same hours for some days, others for the rest. */
export default function DeliveryTime({navigation}: ScreenProps) {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  const [groups, setGroups] = useState(() => groupDays(shop?.businessInformation.deliveryHours ?? []));
  const [pick, dialog] = usePeriodPicker();
  useStep();

  const [save, isSaving] = useOneAtATime(async () => {
    const deliveryHours = toHours(groups);
    if (deliveryHours.length === 0) {
      dispatch(actionsAlert.setCustomAlert(t('workingHour.alertSelectTime')));
    } else if (shop) {
      const update = actionsRestaurant.updateBusinessById({id: shop.id, deliveryHours});
      // Without hours the shop would never open. A failure has been shown.
      const [, failure] = await execPromise(dispatch(update));
      if (failure) return;
      trackOnboardingDeliveryTime.next();
      if (navigation.isFocused()) navigate('onboardingAutoCall');
    }
  });
  return (
    <CustomSafeAreaView style={styles.page}>
      <ScrollView contentContainerStyle={styles.groups}>
        {[...groups, NO_GROUP].map((group, index) => {
          const change = (next: typeof group) => setGroups(setGroup(groups, index, next));
          const setTime = (place: number) => (period: Period) =>
            change({...group, times: group.times.toSpliced(place, 1, period)});
          return (
            <DateRow
              key={index}
              group={group}
              isLast={index === groups.length}
              onAddTime={(like = DEFAULT_PERIOD) => pick(like, setTime(group.times.length))}
              onEditTime={(time, place) => pick(time, setTime(place))}
              onPressDay={day => change(toggleDay(group, day))}
              onRemoveTime={place => change({...group, times: group.times.toSpliced(place, 1)})}
            />
          );
        })}
      </ScrollView>
      <ButtonBar
        onPress={() => save()}
        testID="onboarding_business_hours_save"
        text={t('onboarding.delivery_time.save')}
      >
        <View style={styles.note}>
          <Icon name="InfoCircle" width={20} height={20} color={Gray[500]} />
          <AppText color={Gray[550]} style={styles.fill}>
            {t('onboarding.delivery_time.description')}
          </AppText>
        </View>
      </ButtonBar>
      {dialog}
      <Saving visible={isSaving} />
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  groups: Column.Form,
  note: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  fill: {flex: 1},
});
