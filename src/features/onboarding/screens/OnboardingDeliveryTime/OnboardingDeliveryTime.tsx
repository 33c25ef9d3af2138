import {useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {hasEqualContent} from '@/base/mergeChanges';
import {navigate} from '@/base/navigate';
import type {ScreenProps} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {DEFAULT_PERIOD, type Period} from '@/shared/workingHours/periods';
import {useTimeRangePicker} from '@/shared/workingHours/useTimeRangePicker';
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
import {type Day, type DayGroup, EMPTY_GROUP, groupDays, isIncomplete, setGroup, toggleDay, toSlots} from './dayGroups';

/** Asks for the delivery hours. Days with the same hours form a group. */
export default function DeliveryTime({navigation}: ScreenProps) {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  const [groups, setGroups] = useState(() => groupDays(shop?.businessInformation.deliveryHours ?? []));
  const lastPress = useRef<{day: Day; groupsBefore: DayGroup[]; groupsAfter: DayGroup[]}>(undefined);
  const [pick, dialog] = useTimeRangePicker();
  useStep();

  const pressDay = (index: number, day: Day) => {
    const group = groups[index] ?? EMPTY_GROUP;
    const {current: last} = lastPress;
    // A second press on the same day undoes the first one: the day returns to its earlier group.
    const isSecondPress = last?.groupsAfter === groups && last.day === day;
    const isUndo = isSecondPress && group.days.includes(day);
    const groupsAfter = isUndo ? last.groupsBefore : setGroup(groups, index, toggleDay(group, day));
    lastPress.current = {day, groupsBefore: groups, groupsAfter};
    setGroups(groupsAfter);
  };

  const [save, isSaving] = useOneAtATime(async () => {
    const deliveryHours = toSlots(groups);
    if (deliveryHours.length === 0 || groups.some(isIncomplete)) {
      dispatch(actionsAlert.setCustomAlert(t('workingHour.alertSelectTime')));
      return;
    }
    if (!shop) return;
    const {workingHours, deliveryHours: savedDeliveryHours} = shop.businessInformation;
    // Customers don't see a shop without working hours. So this step also saves the delivery hours as working hours,
    // unless the shop already has working hours that differ from its old delivery hours.
    const hasOwnWorkingHours = Boolean(workingHours?.length) && !hasEqualContent(workingHours, savedDeliveryHours);
    const hours = hasOwnWorkingHours ? {deliveryHours} : {deliveryHours, workingHours: deliveryHours};
    const update = actionsRestaurant.updateBusinessById({id: shop.id, ...hours});
    // The shop would never open without hours, so a failure keeps the user here. The error popup is already open.
    const [, failure] = await execPromise(dispatch(update));
    if (failure) return;
    trackOnboardingDeliveryTime.next();
    if (navigation.isFocused()) navigate('onboardingAutoCall');
  });
  return (
    <CustomSafeAreaView style={styles.page}>
      <ScrollView contentContainerStyle={styles.groups}>
        {[...groups, EMPTY_GROUP].map((group, index) => {
          const change = (next: typeof group) => setGroups(setGroup(groups, index, next));
          const replaceTimeAt = (timeIndex: number) => (period: Period) =>
            change({...group, times: group.times.toSpliced(timeIndex, 1, period)});
          return (
            <DateRow
              key={index}
              group={group}
              isLast={index === groups.length}
              onAddTime={(initialTime = DEFAULT_PERIOD) => pick(initialTime, replaceTimeAt(group.times.length))}
              onEditTime={(time, timeIndex) => pick(time, replaceTimeAt(timeIndex))}
              onPressDay={day => pressDay(index, day)}
              onRemoveTime={timeIndex => change({...group, times: group.times.toSpliced(timeIndex, 1)})}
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
