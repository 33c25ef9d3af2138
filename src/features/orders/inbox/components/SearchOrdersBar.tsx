import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {SearchButton} from '@/ui/SearchButton';
import {Space} from '@/ui/tokens';

/** A button that looks like the search field of the page that it opens. */
export const SearchOrdersBar = () => (
  <View style={styles.bar}>
    <SearchButton
      onPress={() => navigate('searchOrders')}
      testID="orderList_searchOrdersButton"
      text={t('order.searchOrder')}
    />
  </View>
);

const styles = StyleSheet.create({bar: {paddingHorizontal: Space.S16, paddingVertical: Space.S8}});
