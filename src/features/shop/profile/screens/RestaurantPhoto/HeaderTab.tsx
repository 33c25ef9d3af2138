/*
 * Draws the tabs from `headerTab` in the store and writes a selection back there. The page reads
 * the same field to decide which content to show, so no callback is needed between them.
 */
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {Tabs} from '@/ui/Tabs';

import {trackClickHeaderTab} from '../../photos/photoTracker';
import {EHeaderTab, eventRestaurantPhotoPageState} from '../../state/restaurantPhoto';

/** The row of tabs. */
export function HeaderTab() {
  const dispatch = useAppDispatch();
  const selectedTab = useAppSelector(({ui}) => ui.restaurantPhoto.headerTab);
  return (
    <Tabs
      onSelect={tab => {
        trackClickHeaderTab(tab);
        // A partial update: the other fields of the page's state keep their values.
        dispatch(eventRestaurantPhotoPageState.setRestaurantPhotoPageState({headerTab: tab}));
      }}
      selected={selectedTab}
      tabs={[
        {value: EHeaderTab.Roamly, text: t('restaurantPhoto.roamly')},
        {value: EHeaderTab.Kelvra, text: t('restaurantPhoto.kelvra')},
      ]}
      testID="restaurantPhoto"
    />
  );
}
