/*
 * Keeps the typed digits in the store and starts searches from there. `changeQuery` cleans the
 * text and stores at most four digits, and the effect reacts to the stored query, not to the key
 * press. A query that other code stores while the field is mounted therefore starts a search as
 * well.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {fireAndForget} from '@/base/fireAndForget';

import {trimNonDecimalNumber} from '@/base/validators';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {SearchField} from '@/ui/SearchField';
import {Column, Space} from '@/ui/tokens';
import {actionsSearchOrders} from '../../operations/searchOrders';
import {eventSearchOrders} from '../../state/searchOrders';

export const MAX_SHORT_ID_LENGTH = 4;

const TYPING_PAUSE_MS = 500;

/** The field for the last four digits of an order number. Searches once all four are there. */
export function SearchBar() {
  const dispatch = useAppDispatch();
  const searchQuery = useAppSelector(state => state.searchOrders.searchQuery);

  useEffect(() => {
    // The token belongs to the results of the previous query, so it must not carry over to the new
    // one.
    dispatch(eventSearchOrders.setNextPageToken(''));
    if (searchQuery.length < MAX_SHORT_ID_LENGTH) {
      dispatch(eventSearchOrders.resetOrders());
      return undefined;
    }
    // Set before the pause, so the state already counts as fetching during the 500 ms in which no
    // request has been sent.
    dispatch(eventSearchOrders.setIsFetching(true));
    const search = () => fireAndForget(dispatch(actionsSearchOrders.fetchOrdersByShortId(searchQuery)));
    const timer = setTimeout(search, TYPING_PAUSE_MS);
    // Another change within the pause cancels the search: 5122 followed quickly by 5123 requests
    // only 5123. Leaving the page cancels it too.
    return () => clearTimeout(timer);
  }, [dispatch, searchQuery]);

  const changeQuery = (text: string) => {
    const digits = trimNonDecimalNumber(text);
    // A single fifth digit was typed by mistake, so ignore it. Longer texts are pasted order numbers: search for their
    // end.
    const isExtraDigit = searchQuery.length === MAX_SHORT_ID_LENGTH && digits.length === MAX_SHORT_ID_LENGTH + 1;
    // "RM-261230-5123" becomes 2612305123 and is stored as 5123. Fewer than four digits are stored
    // whole.
    if (!isExtraDigit) dispatch(eventSearchOrders.setSearchQuery(digits.slice(-MAX_SHORT_ID_LENGTH)));
  };
  return (
    <View style={styles.bar}>
      <SearchField
        autoFocus
        inputMode="numeric"
        onChangeText={changeQuery}
        placeholder={t('order.fourDigitsOfOrderNumber')}
        testID="searchOrders_query"
        value={searchQuery}
      />
    </View>
  );
}

const styles = StyleSheet.create({bar: {...Column.List, padding: Space.S16, paddingBottom: Space.S8}});
