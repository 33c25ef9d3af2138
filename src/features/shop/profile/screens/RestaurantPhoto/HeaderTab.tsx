import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

import {trackClickHeaderTab} from '../../photos/photoTracker';
import {EHeaderTab, eventRestaurantPhotoPageState} from '../../state/restaurantPhoto';

export function HeaderTab() {
  const dispatch = useAppDispatch();
  const chosen = useAppSelector(({ui}) => ui.restaurantPhoto.headerTab);
  const tabs = [
    {tab: EHeaderTab.Roamly, text: t('restaurantPhoto.roamly')},
    {tab: EHeaderTab.Kelvra, text: t('restaurantPhoto.kelvra')},
  ];
  return (
    <View role="tablist" style={styles.row}>
      {tabs.map(({tab, text}) => (
        <TouchableOpacity
          key={tab}
          accessibilityRole="tab"
          aria-selected={tab === chosen}
          onPress={() => {
            trackClickHeaderTab(tab);
            dispatch(eventRestaurantPhotoPageState.setRestaurantPhotoPageState({headerTab: tab}));
          }}
          style={[styles.tab, tab === chosen && styles.chosen]}
          testID={`restaurantPhoto_tab${tab}`}
        >
          <AppText textAlign="center" color={tab === chosen ? Orange[600] : Gray[300]}>
            {text}
          </AppText>
        </TouchableOpacity>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row'},
  tab: {flex: 1, padding: Space.S16, borderBottomWidth: 1, borderBottomColor: Gray[100]},
  chosen: {borderBottomColor: Orange[600]},
});
