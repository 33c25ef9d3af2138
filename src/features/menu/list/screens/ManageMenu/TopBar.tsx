import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useIsMart} from '@/store/mart';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange} from '@/ui/tokens';

import {trackClickingInManageMenu} from '../../menuTracker';

const tabs = [
  {title: 'menu.tabHeader', category: 'menuTab'},
  {title: 'menuOption.tabHeader', category: 'optionTab'},
] as const;

type Props = {topBarIndex: number; onSetTopBar: (index: number) => void};

/** Items and options. What a grocery shop sells has none. */
export function TopBar({topBarIndex, onSetTopBar}: Props) {
  const restaurantId = useRestaurantId();
  if (useIsMart()) return null;
  return (
    <View role="tablist" style={styles.bar}>
      {tabs.map(({title, category}, index) => {
        const isActive = index === topBarIndex;
        const press = () => {
          trackClickingInManageMenu({restaurantId, category});
          onSetTopBar(index);
        };
        return (
          <TouchableOpacity
            key={category}
            accessibilityRole="tab"
            aria-selected={isActive}
            onPress={press}
            style={[styles.tab, isActive && styles.active]}
            testID={`manageMenu_${category}`}
          >
            <AppText
              fontWeight={isActive ? 'Bold' : 'Regular'}
              fontSize="S16"
              color={isActive ? Orange[600] : Gray[550]}
            >
              {t(title)}
            </AppText>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', backgroundColor: Gray.white},
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    borderBottomWidth: 2,
    borderBottomColor: Gray[100],
  },
  active: {borderBottomColor: Orange[600]},
});
