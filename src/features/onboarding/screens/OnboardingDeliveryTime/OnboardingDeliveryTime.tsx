/*
 * Lets the user choose delivery hours per group of weekdays and saves them on the shop.
 * `useDayGroups` holds the groups, `DateRow` draws each one, and the time picker hands a chosen
 * period back to the group that asked for it. On saving, the groups are flattened to one slot per
 * day and period, checked, and sent to the server. The next step opens only after the update has
 * succeeded.
 */
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {hasEqualContent} from '@/base/mergeChanges';
import {navigate} from '@/base/navigate';
import type {ScreenProps} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {DEFAULT_PERIOD, type Period} from '@/shared/workingHours/periods';
import {useTimeRangePicker} from '@/shared/workingHours/useTimeRangePicker';
import type {Business} from '@/store/business';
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
import {type DayGroup, EMPTY_GROUP, isIncomplete, toSlots} from './dayGroups';
import {useDayGroups} from './useDayGroups';

/** True if the shop has working hours that differ from its saved delivery hours. */
const hasOwnWorkingHours = ({businessInformation: {workingHours, deliveryHours}}: Business) =>
  Boolean(workingHours?.length) && !hasEqualContent(workingHours, deliveryHours);

/** Asks for the delivery hours. Days with the same hours form a group. */
export default function DeliveryTime({navigation}: ScreenProps) {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  // The saved hours only seed the form. When the shop is loaded again later, the user's choices
  // stay.
  const {groups, changeGroup, pressDay} = useDayGroups(shop?.businessInformation.deliveryHours ?? []);
  // `pick` opens the picker with a start period and a callback for the result. The picker itself
  // is `dialog`, which has to be rendered below.
  const [pick, dialog] = useTimeRangePicker();
  useStep();

  const [save, isSaving] = useOneAtATime(async () => {
    const deliveryHours = toSlots(groups);
    // Both checks are needed. Without any group, `some` is false and only the empty slot list
    // stops the save. With Monday 09:00 - 12:00 and a second group that has Sunday but no period,
    // there is one slot, and only `isIncomplete` notices that Sunday would be lost.
    if (deliveryHours.length === 0 || groups.some(isIncomplete)) {
      dispatch(actionsAlert.setCustomAlert(t('workingHour.alertSelectTime')));
      return;
    }
    if (!shop) return;
    // Customers don't see a shop without working hours, so this step also saves the delivery hours as working hours.
    const hours = hasOwnWorkingHours(shop) ? {deliveryHours} : {deliveryHours, workingHours: deliveryHours};
    // The slots go out as `deliveryHours`, and `workingHours` is in the update only if the shop
    // has no different ones of its own.
    const update = actionsRestaurant.updateBusinessById({id: shop.id, ...hours});
    // The shop would never open without hours, so a failure keeps the user here. The error popup is already open.
    const [, failure] = await execPromise(dispatch(update));
    if (failure) return;
    trackOnboardingDeliveryTime.next();
    // The user may have left this screen while the request ran, and must not be pulled to the next
    // step then.
    if (navigation.isFocused()) navigate('onboardingAutoCall');
  });
  return (
    <CustomSafeAreaView style={styles.page}>
      <ScrollView contentContainerStyle={styles.groups}>
        {[...groups, EMPTY_GROUP].map((group, index) => {
          // For the blank row, `index` equals `groups.length`, so `changeGroup` adds a group
          // instead of replacing one.
          const change = (next: DayGroup) => changeGroup(index, next);
          // One splice serves for both adding and editing. In a group with two periods, index 1
          // replaces the second, while index 2 is past the end, removes nothing and appends.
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
