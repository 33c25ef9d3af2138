import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {Tabs} from '@/ui/Tabs';

import {trackClickHeaderTab} from '../../photos/photoTracker';
import {EHeaderTab, eventRestaurantPhotoPageState} from '../../state/restaurantPhoto';

export function HeaderTab() {
  const dispatch = useAppDispatch();
  const chosen = useAppSelector(({ui}) => ui.restaurantPhoto.headerTab);
  return (
    <Tabs
      onSelect={headerTab => {
        trackClickHeaderTab(headerTab);
        dispatch(eventRestaurantPhotoPageState.setRestaurantPhotoPageState({headerTab}));
      }}
      selected={chosen}
      tabs={[
        {value: EHeaderTab.Roamly, text: t('restaurantPhoto.roamly')},
        {value: EHeaderTab.Kelvra, text: t('restaurantPhoto.kelvra')},
      ]}
      testID="restaurantPhoto"
    />
  );
}
