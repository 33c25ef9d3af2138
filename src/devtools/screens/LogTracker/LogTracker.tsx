/*
 * Lists tracked events and filters them by category. The list is a snapshot in local state, taken
 * when the screen opens and again on each change of the search text. The store subscription covers
 * just one fact, whether the log is empty, so the snapshot can be dropped once the log is cleared.
 */
import {useState} from 'react';
import {FlatList, StyleSheet, View} from 'react-native';

import {isSandbox} from '@/base/build';
import type {LogTracker as TrackedEvent} from '@/services/api/state/debug';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {Gray, Space} from '@/ui/tokens';

import {LogHeader} from '../LogHeader';
import {TrackerItem} from './TrackerItem';

/** Returns the events whose category (`ec`) contains the text. */
function findEvents(text: string): TrackedEvent[] {
  // Both sides are lowercased, so "ord" finds "Order". An empty text is part of every string, and
  // therefore returns all events, also those without a category.
  const wanted = text.toLowerCase();
  // Reads the store once without subscribing. A selector for the events themselves would redraw
  // the screen on every new event.
  const {logTrackers} = getStore().getState().debug;
  return logTrackers.filter(({data}) => (data.ec ?? '').toLowerCase().includes(wanted));
}

/** Lists tracked events. New events only appear after the search text changes, so that no row moves. */
function LogTracker() {
  const [search, setSearch] = useState('');
  // Passed as a function, so the first search runs on mounting and not on every render.
  const [found, setFound] = useState(() => findEvents(''));
  const isEmpty = useAppSelector(({debug}) => debug.logTrackers.length === 0);
  // Setting state during rendering makes React render again at once, before old rows are shown.
  // The length check ends this after one round. Without it, each new empty array would cause
  // another render.
  if (isEmpty && found.length > 0) setFound([]);

  const handleSearch = (text: string) => {
    setSearch(text);
    // Searches with the argument, because `search` still holds the previous text until the next
    // render.
    setFound(findEvents(text));
  };

  return (
    <CustomSafeAreaView hasHeader={false} style={styles.screen}>
      <LogHeader>
        <SearchTracker text={search} onSearch={handleSearch} />
      </LogHeader>
      <FlatList
        contentContainerStyle={styles.list}
        data={found}
        keyExtractor={(_, index) => String(index)}
        ListEmptyComponent={EmptyTracker}
        renderItem={({item}) => <TrackerItem event={item} />}
      />
    </CustomSafeAreaView>
  );
}

export default isSandbox ? LogTracker : () => null;

/**
 * The clear button goes through `onSearch` too, so it empties the field and takes a fresh snapshot
 * of all events.
 */
const SearchTracker = ({text, onSearch}: {text: string; onSearch: (text: string) => void}) => (
  <FormTextField
    $endIcon={<Icon name="CloseCircle" color={Gray[400]} />}
    $endIconLabel="Clear"
    $label="Event Category"
    $onPressEndIcon={() => onSearch('')}
    $startIcon={<Icon name="Search" color={Gray[400]} />}
    onChangeText={onSearch}
    style={styles.search}
    value={text}
  />
);

const EmptyTracker = () => (
  <View style={styles.empty}>
    <Icon name="Contract" width={50} height={50} color={Gray[100]} />
    <AppText color={Gray[500]}>No Tracker</AppText>
  </View>
);

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  search: {flex: 1},
  list: {gap: Space.S8, padding: Space.S12},
  empty: {alignItems: 'center', gap: Space.S8, paddingTop: 160},
});
