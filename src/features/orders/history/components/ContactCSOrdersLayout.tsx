/*
 * Stacks the filters above the list in one column; the two exchange no props, since the header
 * loads the orders into the store, from which the list reads them.
 */
import {StyleSheet, View} from 'react-native';

import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Column, Gray} from '@/ui/tokens';

import {ContactCSOrdersHeader} from './ContactCSOrdersHeader';
import {CSOrderList} from './CSOrderList';

/** A list of orders with its filters. Needs `CSOrderTopicContext` and `CSOrdersFilterContextProvider` around it. */
export const ContactCSOrdersLayout = () => (
  <CustomSafeAreaView style={styles.page} testID="supportOrders_page">
    <View style={styles.column}>
      <ContactCSOrdersHeader />
      <CSOrderList />
    </View>
  </CustomSafeAreaView>
);

const styles = StyleSheet.create({page: {backgroundColor: Gray.white}, column: {...Column.List, flex: 1}});
