/*
 * Shows two tabs and translates between the index that the parent holds and the tab names. A
 * choice is tracked first and then reported to the parent.
 */
import {t} from '@/i18n/i18n';
import {useIsMart} from '@/store/mart';
import {useRestaurantId} from '@/store/useRestaurant';
import {Tabs} from '@/ui/Tabs';

import {trackClickingInManageMenu} from '../../menuTracker';

/**
 * The order matters in both directions: index 0 is `menuTab`, and index 1 is `optionTab`.
 */
const tabValues = ['menuTab', 'optionTab'] as const;

type Props = {topBarIndex: number; onSetTopBar: (index: number) => void};

/** The tabs for items and options. Grocery shops have no options, and so no tabs. */
export function TopBar({topBarIndex: selectedIndex, onSetTopBar: selectIndex}: Props) {
  const restaurantId = useRestaurantId();
  if (useIsMart()) return null;
  return (
    <Tabs
      onSelect={tab => {
        trackClickingInManageMenu({restaurantId, category: tab});
        selectIndex(tabValues.indexOf(tab));
      }}
      selected={tabValues[selectedIndex]}
      tabs={[
        {value: 'menuTab', text: t('menu.tabHeader')},
        {value: 'optionTab', text: t('menuOption.tabHeader')},
      ]}
      testID="manageMenu"
    />
  );
}
