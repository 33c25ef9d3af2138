/*
 * Content of the Roamly tab: the store photo and, except for marts, the cover photo. An edit runs
 * through `photos`, which lets the user choose and then uploads. After that, the photo either goes
 * to the grading page or is saved at once, depending on `showsGrades`. `photos` belongs to the
 * page, which uses the same object to guard the way back during an upload.
 */
import {type NavigationProp, type ParamListBase, useNavigation} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';
import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import type {SentPhoto} from '@/store/operations/image';
import {useRestaurant} from '@/store/useRestaurant';
import type {PhotoUploads} from '@/ui/photos/usePhotoUploads';
import {RoamlyLogo} from '@/ui/RoamlyLogo';
import {ScrollView} from '@/ui/ScrollView';

import type {DeliveryPhotoType} from '../../photos/deliveryPhotos';
import {
  trackEditCoverPhotoRoamly,
  trackEditStorePhotoRoamly,
  trackImpressRestaurantPhoto,
  trackViewTipsTakingRoamlyPhoto,
} from '../../photos/photoTracker';
import {saveRoamlyPhoto, showsGrades, uploadRoamlyPhoto} from './editPhoto';
import {PhotoSection} from './PhotoSection';
import {CoverPhotoTemplate} from './previews/CoverPhotoTemplate';
import {StorePhotoTemplate} from './previews/StorePhotoTemplate';

/** The shop's photos on Roamly, where customers order. */
export function Roamly({photos}: {photos: PhotoUploads}) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const dispatch = useAppDispatch();
  const isMart = useIsMart();
  const restaurant = useRestaurant();

  // As an effect event, this reads the shop of the current render without being a dependency, so
  // the impression is sent once per mount.
  const onShown = useEffectEvent(() =>
    trackImpressRestaurantPhoto({
      photoUrl: restaurant?.squarePhoto?.smallUrl,
      coverPhotoUrl: restaurant?.businessInformation?.highlightPicture?.largeUrl,
    }),
  );
  useEffect(() => onShown(), []);

  // Runs in the closure of the render in which the user pressed, so `restaurant` is still the shop
  // of that moment, however long the wait below takes.
  const showGrade = async (image: SentPhoto, imageType: DeliveryPhotoType) => {
    // If another screen is in front, such as a new order, wait until the user returns. If this screen is closed by
    // then, the event never fires.
    if (!navigation.isFocused()) {
      await new Promise<void>(resolve => {
        const stop = navigation.addListener('focus', () => {
          // Without this, the listener would stay registered and run again on every later focus,
          // though the promise can resolve just once.
          stop();
          resolve();
        });
      });
    }
    // Staff may have opened another shop during the upload.
    navigate('coverPhotoGrading', {image, imageType, shopId: restaurant?.id});
  };
  const edit = (type: DeliveryPhotoType) => {
    if (!restaurant) return;
    // Fixed at the press: upload and direct save both get this id, even if another shop is opened
    // in between. Without a shop, nothing is started.
    const {id} = restaurant;
    photos.choose({
      type,
      isCropped: true,
      upload: uri => dispatch(uploadRoamlyPhoto(id, type, uri)),
      // The choice is made after the upload, not at the press. Both branches receive the uploaded
      // photo, so nothing is sent twice.
      onUploaded: photo => (showsGrades() ? showGrade(photo, type) : dispatch(saveRoamlyPhoto(id, type, photo))),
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
          edit(PHOTO_UPLOAD_TYPE.SQUARE_PROFILE);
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
            edit(PHOTO_UPLOAD_TYPE.COVER);
          }}
          testID="restaurantPhoto_cover"
        />
      )}
    </ScrollView>
  );
}
