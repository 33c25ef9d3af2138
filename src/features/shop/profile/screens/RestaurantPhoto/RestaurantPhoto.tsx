import {useEffect} from 'react';

import type {Screen} from '@/base/screen';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {BackConfirmGuard} from '@/ui/BackConfirmGuard';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {usePhotoUploads} from '@/ui/photos/usePhotoUploads';
import {Gray} from '@/ui/tokens';

import {EHeaderTab, eventRestaurantPhotoPageState} from '../../state/restaurantPhoto';
import {showsGrades} from './editPhoto';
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
  const photos = usePhotoUploads();
  const headerTab = useAppSelector(({ui}) => ui.restaurantPhoto.headerTab);

  useEffect(() => {
    if (currentTab !== EHeaderTab.Kelvra) return;
    dispatch(eventRestaurantPhotoPageState.setRestaurantPhotoPageState({headerTab: EHeaderTab.Kelvra}));
  }, [currentTab, dispatch]);
  useEffect(() => () => void dispatch(eventRestaurantPhotoPageState.resetRestaurantPhotoPageState()), [dispatch]);

  return (
    <CustomSafeAreaView style={{backgroundColor: Gray.white}}>
      {/* Without grades, the photo is saved even after this page has closed. */}
      <BackConfirmGuard enabled={photos.isUploading && showsGrades()} />
      <TakePhotoGuideBottomSheet />
      <HeaderTab />
      {headerTab === EHeaderTab.Roamly ? <Roamly photos={photos} /> : <Kelvra />}
    </CustomSafeAreaView>
  );
};

export default RestaurantPhoto;
