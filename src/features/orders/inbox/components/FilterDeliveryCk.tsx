/*
 * Shows a row of chips that scrolls sideways and works like a radio group. The store holds the
 * current filter: a press tracks the choice and dispatches it, and the new value comes back
 * through the selector to mark the chip.
 */
import {ScrollView, StyleSheet} from 'react-native';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import type {TextPath} from '@/i18n/paths';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';
import {eventStatusDeliveryFilter} from '../state/statusDeliveryFilter';

/**
 * The value is the stored filter, the key of the chip and the end of the tracked name. Changing
 * one therefore changes the tracking too.
 */
const filters: {value: string; label: TextPath; testID: string}[] = [
  {value: 'FINDING_DRIVER', label: 'order.ck_filter.FIND_DRIVER', testID: 'orderList_findDriver'},
  {value: 'DRIVER_MATCHED', label: 'order.ck_filter.DRIVER_MATCHED', testID: 'orderList_ready'},
  {value: 'DELIVER_TO_CUSTOMER', label: 'order.ck_filter.DELIVERING', testID: 'orderList_delivery'},
];

/** Lets a cloud kitchen (CK) choose which orders its delivering tab shows, by the state of their delivery. */
export function FilterDeliveryCk() {
  const dispatch = useAppDispatch();
  const current = useAppSelector(state => state.statusDeliveryFilter.status);

  // For FINDING_DRIVER, the tracked name is filterDeliveryFINDING_DRIVER. Pressing the active chip
  // sets the same value again, so a press can't clear the filter.
  const press = (value: string) => {
    customTrackEvent({ec: `filterDelivery${value}`, ea: EVENT_ACTION.click, el: 'filterDelivery'});
    dispatch(eventStatusDeliveryFilter.setStatusDeliveryFilter(value));
  };
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.bar} contentContainerStyle={styles.row}>
      {filters.map(({value, label, testID}) => {
        // If the stored status is none of the three values, no chip is marked.
        const isActive = value === current;
        return (
          <TouchableOpacity
            key={value}
            role="radio"
            aria-checked={isActive}
            onPress={() => press(value)}
            style={[styles.chip, isActive && styles.active]}
            testID={testID}
          >
            <AppText fontSize="S16" color={isActive ? Orange[600] : Gray[500]} numberOfLines={1} ellipsizeMode="tail">
              {t(label)}
            </AppText>
          </TouchableOpacity>
        );
      })}
    </ScrollView>
  );
}

/**
 * A ScrollView grows and shrinks by default, so the bar turns both off to keep the height of its
 * chips. The active chip changes only colours and keeps the border's width, so the row doesn't
 * move when the choice changes. The radius of 20 is half the minimum height of 40, which gives
 * round ends.
 */
const styles = StyleSheet.create({
  bar: {flexGrow: 0, flexShrink: 0, backgroundColor: Gray.white},
  row: {gap: Space.S8, paddingHorizontal: Space.S16, paddingVertical: Space.S8},
  chip: {
    justifyContent: 'center',
    minHeight: 40,
    paddingHorizontal: Space.S16,
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: 20,
  },
  active: {borderColor: Orange[600], backgroundColor: Orange[100]},
});
