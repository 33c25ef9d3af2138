import {useEffect} from 'react';

import type {Screen} from '@/base/screen';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Gray} from '@/ui/tokens';

import {EHeaderTab, eventRestaurantPhotoPageState} from '../../state/restaurantPhoto';
import {HeaderTab} from './HeaderTab';
import {Kelvra} from './Kelvra';
import {Roamly} from './Roamly';
import {TakePhotoGuideBottomSheet} from './TakePhotoGuideBottomSheet';

type Params = {
  /** "Kelvra" opens the tab with the photo on Kelvra. */
  currentTab?: string;
};

/** The shop's photos on Roamly, where customers order, and on Kelvra, the restaurant guide. */
const RestaurantPhoto: Screen<Params> = ({route}) => {
  const {currentTab} = route.params;
  const dispatch = useAppDispatch();
  const headerTab = useAppSelector(({ui}) => ui.restaurantPhoto.headerTab);

  useEffect(() => {
    if (currentTab !== EHeaderTab.Kelvra) return;
    dispatch(eventRestaurantPhotoPageState.setRestaurantPhotoPageState({headerTab: EHeaderTab.Kelvra}));
  }, [currentTab, dispatch]);
  useEffect(() => () => void dispatch(eventRestaurantPhotoPageState.resetRestaurantPhotoPageState()), [dispatch]);

  return (
    <CustomSafeAreaView style={{backgroundColor: Gray.white}}>
      <TakePhotoGuideBottomSheet />
      <HeaderTab />
      {headerTab === EHeaderTab.Roamly ? <Roamly /> : <Kelvra />}
    </CustomSafeAreaView>
  );
};

export default RestaurantPhoto;
