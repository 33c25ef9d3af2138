/*
 * Shows one kind of a shop's hours, one row per period, and leads to their editor. `kind` picks
 * the hours from the shop as well as the title, tracking event and test IDs. With periods, the
 * edit button stands beside the title; without any, an "add" button takes its place. Both open the
 * same editor through `editHours`, which also does the saving.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {getHumanDay} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

import {editHours, type HoursKind} from './editHours';
import {trackEditHoursPress} from './hoursTracker';

/**
 * The keys have to match `HoursKind`, because `kind` indexes this table and `businessInformation`
 * alike. `as const` keeps each `event` a literal, which `trackEditHoursPress` requires.
 */
const kinds = {
  workingHours: {title: 'workingHour.workingHour', event: 'editWorkingHours', testID: 'workingHour_workingTime'},
  deliveryHours: {title: 'workingHour.deliveryHour', event: 'editDeliveryHours', testID: 'workingHour_delivery'},
} as const;

type Props = {
  kind: HoursKind;
  /** The text or icon of the edit button. */
  editLabel: ReactNode;
};

/** Lists the opening hours or the delivery hours of a shop, with a button to edit them. */
export function WorkingHourList({kind, editLabel}: Props) {
  const dispatch = useAppDispatch();
  const business = useRestaurant();
  // A shop that isn't there and a shop without hours both give an empty list, so the "add" button
  // appears in both cases.
  const times = business?.businessInformation[kind] ?? [];
  const {title, event, testID} = kinds[kind];

  // Tracking comes before the dispatch, because `editHours` navigates at once and the event would
  // then name the wrong screen.
  const openEditor = () => {
    trackEditHoursPress(event);
    // Without a shop, the press is tracked but no editor opens.
    if (business) dispatch(editHours(business, kind));
  };
  return (
    <View style={styles.list}>
      <View style={styles.row}>
        <AppText role="heading" fontSize="S16" fontWeight="Bold" style={styles.title}>
          {t(title)}
        </AppText>
        <PermissionWrapper scope="BIZINFO_MANAGE" visible={times.length > 0}>
          <TouchableOpacity
            accessibilityLabel={`${t('my_restaurant.edit')} ${t(title)}`}
            hitSlop={12}
            onPress={openEditor}
            testID={testID}
          >
            {editLabel}
          </TouchableOpacity>
        </PermissionWrapper>
      </View>
      <PermissionWrapper scope="BIZINFO_MANAGE" visible={times.length === 0}>
        <AppButton
          mode="flat"
          onPress={openEditor}
          startIcon={<Icon name="Add" width={20} height={20} color={Gray[700]} />}
          style={styles.add}
          testID="menu_add_option"
          text={t('my_restaurant.home.add_info')}
        />
      </PermissionWrapper>
      {times.map(({day, from, to}, index) => (
        <View key={index} style={styles.row}>
          <AppText color={Gray[700]} style={styles.title} testID={`${testID}_selectedDate${index}`}>
            {getHumanDay(day)}
          </AppText>
          <AppText color={Gray[700]} testID={`${testID}_selectedTime${index}`}>
            {`${from} - ${to}`}
          </AppText>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: {gap: Space.S8},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: Space.S8},
  title: {flexShrink: 1},
  add: {alignSelf: 'flex-start', minWidth: '40%'},
});
