/*
 * Shows an uploaded photo with its grade and lets the user keep it or upload another. Uploading
 * and publishing are separate steps: a photo appears on Roamly only once `save` has passed it to
 * `publishDeliveryPhoto`. A replacement is either graded on this screen, which starts the choice
 * again, or saved at once. The state holds the current photo and the number of bad grades in a
 * row, and both must change together. After a successful save, the screen shows a toast and
 * closes.
 */
import {useEffect, useState} from 'react';
import {Image, StyleSheet, useWindowDimensions, View} from 'react-native';

import {AESTHETIC_LEVEL, PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import type {SentPhoto} from '@/store/operations/image';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {useRestaurant} from '@/store/useRestaurant';
import {CloseButton} from '@/ui/CloseButton';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {actionsToast} from '@/ui/operations/toast';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {imageCropPicker} from '@/ui/photos/pickPhoto';
import {Saving} from '@/ui/Saving';
import {ScrollView} from '@/ui/ScrollView';
import {Gray, Green, Radius, Space} from '@/ui/tokens';
import {useCancellableWait} from '@/ui/useCancellableWait';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

import {type DeliveryPhotoType, publishDeliveryPhoto} from '../../photos/deliveryPhotos';
import {Description} from './Description';
import {FooterButton} from './FooterButton';
import {GradeBadge} from './GradeBadge';
import {gradingTracker} from './gradingTracker';

/** After so many bad grades in a row, the next photo is saved without showing its grade. */
const MAX_BAD_GRADES = 3;

/**
 * A missing photo or a missing grade counts as not good.
 */
const hasGoodGrade = (photo?: Partial<SentPhoto>) => photo?.aestheticLevel === AESTHETIC_LEVEL.GOOD;

/** Returns the shop's id, and functions that save a photo and close the screen. */
function usePhotoActions(type: DeliveryPhotoType) {
  const dispatch = useAppDispatch();
  const leave = useLeaveScreen();
  const businessId = useRestaurant()?.id;

  // Gives false without a shop id, just as for a failed publication, so callers have one case to
  // handle.
  const save = async (photo: SentPhoto) =>
    businessId !== undefined && (await dispatch(publishDeliveryPhoto(businessId, type, photo)));
  // Call this only after a successful save, because the toast says that the photo has changed.
  const finish = () => {
    const text =
      type === PHOTO_UPLOAD_TYPE.SQUARE_PROFILE
        ? t('my_restaurant.coverPhotoGrading.changeStorePhotoRoamlySuccess')
        : t('my_restaurant.coverPhotoGrading.changeCoverPhotoRoamlySuccess');
    dispatch(actionsToast.show(text, <Icon name="CheckCircleOutline" color={Gray.white} />));
    leave();
  };
  return {businessId, save, finish, leave};
}

type Params = {
  /** The uploaded photo. */
  image?: SentPhoto;
  imageType?: DeliveryPhotoType;
  /** The shop of the photo, for `OneShop`. By default the managed shop. */
  shopId?: number;
};

/**
 * Shows the server's grade of a new cover photo or square profile photo. The user then uses the photo, or replaces it.
 */
const CoverPhotoGrading: Screen<Params> = ({route}) => {
  const {image, imageType} = route.params;
  // Any value other than the square profile type, even a missing one, is treated as a cover photo.
  const type = imageType === PHOTO_UPLOAD_TYPE.SQUARE_PROFILE ? imageType : PHOTO_UPLOAD_TYPE.COVER;
  const dispatch = useAppDispatch();
  const {businessId, save, finish, leave} = usePhotoActions(type);
  // A deep link brings no valid photo.
  const [photo, setPhoto] = useState(image?.id ? image : undefined);
  // The first photo counts too: it starts the row at 1 unless its grade is good.
  const [badGradesInARow, setBadGradesInARow] = useState(hasGoodGrade(photo) ? 0 : 1);
  const isGood = hasGoodGrade(photo);

  // Runs once for the first photo and again whenever `photo` is replaced, so each grade shown
  // sends one score event.
  useEffect(() => {
    if (hasGoodGrade(photo)) gradingTracker.goodAestheticScore();
    else gradingTracker.badAestheticScore();
  }, [photo]);

  const [keepPhoto, isSaving] = useOneAtATime(async (graded: SentPhoto) => {
    // After a failed save the screen stays open with the photo, and no success is tracked.
    if (!(await save(graded))) return;
    gradingTracker.trackEditPhotoRoamlySuccess(type);
    if (hasGoodGrade(graded)) gradingTracker.trackGoodPhoto();
    else gradingTracker.trackBadPhoto();
    finish();
  });

  // `isGood` still belongs to the old photo here, so the event tells which grade the user turned
  // down.
  const showGrade = (newPhoto: SentPhoto) => {
    if (isGood) gradingTracker.changeGoodPhoto();
    else gradingTracker.changeBadPhoto();
    // One good grade sets the count back to 0.
    setBadGradesInARow(hasGoodGrade(newPhoto) ? 0 : badGradesInARow + 1);
    // A new object even if the grade is the same, so the effect above runs again.
    setPhoto({...photo, ...newPhoto});
  };
  /** Always sends both events, even if no other photo was uploaded or saved. */
  const trackPhotoWithoutGrade = () => {
    gradingTracker.trackBadPhoto();
    gradingTracker.changeBadPhoto();
  };
  // The two events are sent whether or not the save worked. Only a successful save is tracked as
  // an edit and closes the screen.
  const saveWithoutGrade = async (newPhoto: SentPhoto) => {
    const isSaved = await save(newPhoto);
    trackPhotoWithoutGrade();
    if (!isSaved) return;
    gradingTracker.trackEditPhotoRoamlySuccess(type);
    finish();
  };

  // `giveUp` ends the wait for an upload. The code below then gets no photo and saves nothing.
  const [waitFor, giveUp] = useCancellableWait();
  /** Uploads another photo. Shows its grade or, after too many bad ones or without a grade, saves the photo at once. */
  const [replacePhoto, isReplacing] = useOneAtATime(async (imageUrl: string) => {
    const upload = actionsRestaurant.uploadRestaurantPhoto({imageUrl, type, businessId, requestAestheticLevel: true});
    // Undefined if the upload has failed, or the user has given up.
    const [newPhoto] = await execPromise(waitFor(dispatch(upload)));
    if (!newPhoto) {
      trackPhotoWithoutGrade();
      return;
    }
    // With only bad photos, the count is 1 at the start, and two replacements raise it to 2 and 3.
    // The third replacement finds 3 < 3 false and is saved without its grade, even if that grade
    // is good.
    const mayShowGrade = badGradesInARow < MAX_BAD_GRADES;
    if (newPhoto.aestheticLevel && mayShowGrade) showGrade(newPhoto);
    else await saveWithoutGrade(newPhoto);
  });

  // Without a path, nothing is uploaded, no event is sent and the current photo stays.
  const chooseOther = async () => {
    const {path} = await imageCropPicker(type);
    if (path) replacePhoto(path);
  };

  // `onUse` is undefined without a photo, so the footer then has nothing to save. Both tasks share
  // one waiting overlay.
  return (
    <CustomSafeAreaView hasHeader={false} style={styles.screen}>
      <Saving onGiveUp={giveUp} visible={isSaving || isReplacing} />
      <CloseButton onPress={leave} testID="coverPhotoGrading_close" />
      <View style={[styles.card, isGood && styles.goodCard]}>
        <View style={styles.badge}>
          <GradeBadge nicePhoto={isGood} />
        </View>
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
          <Photo address={photo?.largeUrl} type={type} />
          <Description nicePhoto={isGood} />
        </ScrollView>
      </View>
      <PermissionWrapper scope="BIZINFO_MANAGE">
        <FooterButton
          nicePhoto={isGood}
          onUse={photo && (() => keepPhoto(photo))}
          onChange={() => void chooseOther()}
        />
      </PermissionWrapper>
    </CustomSafeAreaView>
  );
};

/**
 * Draws nothing without an address, so the description moves up.
 */
function Photo({address, type}: {address?: string | null; type: DeliveryPhotoType}) {
  const {width} = useWindowDimensions();
  // A window 1000 wide gives a cover of 800 by 400. At 375 the cover fills its container and is
  // 187.5 high. Both cases give a height of 400 at a width of 800, so the height does not jump
  // there.
  const cover = width > 800 ? {width: 800, height: 400} : {width: '100%' as const, height: width / 2};
  const size = type === PHOTO_UPLOAD_TYPE.SQUARE_PROFILE ? {width: 156, height: 156} : cover;
  return address ? (
    <Image source={{uri: address}} style={[styles.photo, size]} testID="coverPhotoGrading_photo" />
  ) : null;
}

/**
 * The badge sits 30 above the card's top edge, out of the layout. The card's top padding keeps the
 * scrolling content clear of it.
 */
const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  card: {
    flex: 1,
    marginTop: Space.S24,
    marginHorizontal: Space.S16,
    paddingTop: Space.S64,
    borderWidth: 1,
    borderRadius: Radius.R8,
    borderColor: Gray[250],
    backgroundColor: Gray[100],
  },
  goodCard: {borderColor: Green[300], backgroundColor: Green[10]},
  badge: {position: 'absolute', top: -30, alignSelf: 'center'},
  content: {padding: Space.S16},
  photo: {alignSelf: 'center', borderRadius: Radius.R8},
});

export default CoverPhotoGrading;
