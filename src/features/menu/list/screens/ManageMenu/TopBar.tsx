import {t} from '@/i18n/i18n';
import {useIsMart} from '@/store/mart';
import {useRestaurantId} from '@/store/useRestaurant';
import {Tabs} from '@/ui/Tabs';

import {trackClickingInManageMenu} from '../../menuTracker';

const categories = ['menuTab', 'optionTab'] as const;

type Props = {topBarIndex: number; onSetTopBar: (index: number) => void};

/** The tabs for items and options. Grocery shops have no options, and so no tabs. */
export function TopBar({topBarIndex, onSetTopBar}: Props) {
  const restaurantId = useRestaurantId();
  if (useIsMart()) return null;
  return (
    <Tabs
      onSelect={category => {
        trackClickingInManageMenu({restaurantId, category});
        onSetTopBar(categories.indexOf(category));
      }}
      selected={categories[topBarIndex]}
      tabs={[
        {value: 'menuTab', text: t('menu.tabHeader')},
        {value: 'optionTab', text: t('menuOption.tabHeader')},
      ]}
      testID="manageMenu"
    />
  );
}
