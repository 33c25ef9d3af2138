import {type NavigationProp, type ParamListBase, useNavigation} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';
import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import {useRestaurant} from '@/store/useRestaurant';
import {RoamlyLogo} from '@/ui/RoamlyLogo';
import {ScrollView} from '@/ui/ScrollView';

import type {DeliveryPhotoType} from '../../photos/deliveryPhotos';
import {
  trackEditCoverPhotoRoamly,
  trackEditStorePhotoRoamly,
  trackImpressRestaurantPhoto,
  trackViewTipsTakingRoamlyPhoto,
} from '../../photos/photoTracker';
import {editRoamlyPhoto} from './editPhoto';
import {PhotoSection} from './PhotoSection';
import {CoverPhotoTemplate} from './previews/CoverPhotoTemplate';
import {StorePhotoTemplate} from './previews/StorePhotoTemplate';

/** The shop's photos on Roamly, where customers order. */
export function Roamly() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const dispatch = useAppDispatch();
  const isMart = useIsMart();
  const restaurant = useRestaurant();

  const onShown = useEffectEvent(() =>
    trackImpressRestaurantPhoto({
      photoUrl: restaurant?.squarePhoto?.smallUrl,
      coverPhotoUrl: restaurant?.businessInformation?.highlightPicture?.largeUrl,
    }),
  );
  useEffect(() => onShown(), []);

  const edit = async (imageType: DeliveryPhotoType) => {
    const photoToGrade = await dispatch(editRoamlyPhoto(imageType));
    if (!photoToGrade) return;
    const showGrade = () => navigate('coverPhotoGrading', {image: photoToGrade, imageType});
    if (navigation.isFocused()) return showGrade();
    // If another screen is in front, such as a new order, wait until the user returns. If this screen is closed by
    // then, the event never fires.
    const stop = navigation.addListener('focus', () => {
      stop();
      showGrade();
    });
  };

  return (
    <ScrollView>
      <PhotoSection
        logo={<RoamlyLogo />}
        title={t('restaurantPhoto.storePhotoRoamlyTitle')}
        description={t('restaurantPhoto.storePhotoRoamlyDescription')}
        preview={<StorePhotoTemplate />}
        trackViewTips={trackViewTipsTakingRoamlyPhoto}
        onEdit={() => {
          trackEditStorePhotoRoamly();
          void edit(PHOTO_UPLOAD_TYPE.SQUARE_PROFILE);
        }}
        testID="restaurantPhoto_store"
      />
      {!isMart && (
        <PhotoSection
          logo={<RoamlyLogo />}
          title={t('restaurantPhoto.coverPhotoRoamlyTitle')}
          description={t('restaurantPhoto.coverPhotoRoamlyDescription')}
          preview={<CoverPhotoTemplate />}
          trackViewTips={trackViewTipsTakingRoamlyPhoto}
          onEdit={() => {
            trackEditCoverPhotoRoamly();
            void edit(PHOTO_UPLOAD_TYPE.COVER);
          }}
          testID="restaurantPhoto_cover"
        />
      )}
    </ScrollView>
  );
}
