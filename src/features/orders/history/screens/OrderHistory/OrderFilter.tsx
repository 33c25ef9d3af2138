/*
 * Filters the order history by status and by type of customer, through two chips that share one
 * bottom sheet. A chip puts its title and choices into the store and sets `showFilter`; the sheet
 * reads them there, keeps the ticks in local state and writes them back as `selectedFilter` on
 * confirmation. That one list holds the entries of both filters, so each chip finds its own by
 * `sort`.
 */
import {useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {Icon} from '@/ui/Icon';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';

import {getCancelledFilter} from '../../historyView';
import {actionsOrderHistoryFilter, type HistoryFilterEntry} from '../../state/orderHistoryFilter';

type FilterName = HistoryFilterEntry['sort'];

/**
 * Functions instead of plain lists, so that the names are translated when a sheet opens and not
 * once when the module loads.
 */
const choices = {
  status: (): HistoryFilterEntry[] => [
    {sort: 'status', name: t('order_history.status_finish'), type: 'FINISH'},
    getCancelledFilter(),
  ],
  customer: (): HistoryFilterEntry[] => [
    {sort: 'customer', name: t('order_history.status_delivery'), type: 'DELIVERY'},
    {sort: 'customer', name: t('order_history.status_pickup'), type: 'PICKUP'},
    {sort: 'customer', name: t('order_history.statusDineIn'), type: 'DINE_IN'},
  ],
};
const texts = {
  status: {title: 'order_history.select_status', label: 'order_history.status_filter'},
  customer: {title: 'order_history.select_type', label: 'order_history.type_filter'},
} as const;

/**
 * Shows at most two names and counts the rest: A, B and C become "A, B, (+1)", while A and B
 * become "A, B".
 */
function summarize(names: string[]): string {
  const shown = names.slice(0, 2);
  const moreCount = names.length - shown.length;
  return (moreCount > 0 ? [...shown, `(+${moreCount})`] : shown).join(', ');
}

function OrderFilterByType({filter}: {filter: FilterName}) {
  const dispatch = useAppDispatch();
  const selected = useAppSelector(state => state.ui.orderHistoryFilter.selectedFilter);
  // Keeps the order in which the entries were ticked, so the chip names the two that were ticked
  // first.
  const names = selected.filter(entry => entry.sort === filter).map(({name}) => name);
  const isActive = names.length > 0;
  const color = isActive ? Gray.white : Gray[550];

  const open = () => {
    const filterSetting = {title: t(texts[filter].title), filterList: choices[filter](), showFilter: true};
    dispatch(actionsOrderHistoryFilter.setOrderHistoryFilter({filterSetting}));
  };
  return (
    <TouchableOpacity
      hitSlop={4}
      onPress={open}
      style={[styles.chip, isActive && styles.active]}
      testID={`orderHistory_${filter}Filter`}
    >
      <Icon name="Filter" width={16} height={16} color={color} />
      <AppText color={color}>{isActive ? summarize(names) : t(texts[filter].label)}</AppText>
    </TouchableOpacity>
  );
}

/** The sheet with the choices, shared by both filters. Drops unconfirmed choices when it closes. */
function ModalFilterOrder() {
  const dispatch = useAppDispatch();
  const {filterSetting, selectedFilter} = useAppSelector(state => state.ui.orderHistoryFilter);
  const [lastFilter, setLastFilter] = useState(selectedFilter);
  const [ticked, setTicked] = useState(selectedFilter);
  // Takes over a selection that has changed in the store, during the render so that old ticks
  // never reach the screen. `lastFilter` must change in the same step, or the condition would stay
  // true and the component would render without end.
  if (lastFilter !== selectedFilter) {
    setLastFilter(selectedFilter);
    setTicked(selectedFilter);
  }
  // Compares names because each opening of the sheet builds new entry objects. The names have to
  // differ across both filters, as `ticked` holds entries of both.
  const isTicked = ({name}: HistoryFilterEntry) => ticked.some(entry => entry.name === name);

  // Removes or appends just this entry, so the ticks of the other filter, which isn't on screen,
  // stay in the list.
  const toggle = (entry: HistoryFilterEntry) =>
    setTicked(isTicked(entry) ? ticked.filter(({name}) => name !== entry.name) : [...ticked, entry]);
  // Keeps the title and the choices and changes only the visibility, so the sheet doesn't lose its
  // content while it closes.
  const closed = {filterSetting: {...filterSetting, showFilter: false}};
  // The ticks need an explicit reset: the sheet stays mounted and the stored selection hasn't
  // changed, so the comparison above wouldn't restore them.
  const dismiss = () => {
    setTicked(selectedFilter);
    dispatch(actionsOrderHistoryFilter.setOrderHistoryFilter(closed));
  };
  // Closes the sheet and stores the selection in one update. With no ticks left, the stored list
  // is empty and no filter is active.
  const confirm = () => dispatch(actionsOrderHistoryFilter.setOrderHistoryFilter({...closed, selectedFilter: ticked}));
  return (
    <ModalBottomSheet visible={filterSetting.showFilter} title={filterSetting.title} onDismiss={dismiss}>
      {filterSetting.filterList.map(entry => (
        <CheckBox
          key={entry.type}
          active={isTicked(entry)}
          onActive={() => toggle(entry)}
          text={entry.name}
          textStyle={styles.label}
          style={styles.entry}
          testID={`orderHistory_filter_${entry.type}`}
        />
      ))}
      <AppButton text={t('common.ok')} onPress={confirm} style={styles.confirm} testID="orderHistory_filter_ok" />
    </ModalBottomSheet>
  );
}

export const OrderFilter = () => (
  <View style={styles.filters}>
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.chips}>
      <OrderFilterByType filter="status" />
      <OrderFilterByType filter="customer" />
    </ScrollView>
    <ModalFilterOrder />
  </View>
);

const styles = StyleSheet.create({
  filters: {flex: 1},
  chips: {gap: Space.S8},
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S4,
    minHeight: 36,
    paddingHorizontal: Space.S12,
    borderWidth: 1,
    borderColor: Gray[150],
    borderRadius: Radius.R16,
  },
  active: {borderColor: Orange[600], backgroundColor: Orange[600]},
  entry: {minHeight: 48, borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: Gray[100]},
  label: {fontSize: 16},
  confirm: {marginTop: Space.S16},
});
