/*
 * Shows the item's photo in a horizontal strip, followed by a hint or by suggested photos. A photo
 * reaches the form in two ways: staff upload one through `photos`, which the whole editor shares,
 * or they take a suggestion through `chooseDefaultPhoto`. Both ways deal with what the other may
 * have under way, so that the latest choice stays.
 */
import {useEffect, useRef} from 'react';
import {ScrollView, StyleSheet, useWindowDimensions, View} from 'react-native';

import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {t} from '@/i18n/i18n';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import type {PhotoUploads} from '@/ui/photos/usePhotoUploads';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';
import {chooseDefaultPhoto} from '../../operations/itemPhoto';
import {type DefaultPhoto, eventDefaultMenuMartPhoto} from '../../state/defaultMenuMartPhoto';
import {actionsEditMenuPage} from '../../state/editMenuPage';
import {useItemFormFields} from '../../useItemForm';
import {EditMenuImage} from './EditMenuImage';
import {MenuImageSuggestion} from './MenuImageSuggestion';
import {Section} from './Section';

const {MENU} = PHOTO_UPLOAD_TYPE;

/** The photo of the item, and photos of the platform that fit its name. */
export function MenuImage({restaurantId, photos}: {restaurantId: number; photos: PhotoUploads}) {
  const dispatch = useAppDispatch();
  const strip = useRef<ScrollView>(null);
  const {photo, isPartnerMenu, isMartPharmacy, primaryName} = useItemFormFields(
    'photo',
    'isPartnerMenu',
    'isMartPharmacy',
    'primaryName',
  );
  const hasSuggestions = useAppSelector(({defaultMenuMartPhoto}) => defaultMenuMartPhoto.previewData.data.length > 0);
  // Applies to the photo button and the hint: for partner and pharmacy items the photo is dimmed
  // and can't be pressed.
  const isEditable = !isPartnerMenu && !isMartPharmacy;

  // Scrolling is switched off without suggestions. If the strip stayed scrolled to the right when
  // they vanish, staff couldn't bring the item's photo back into view.
  useEffect(() => {
    if (!hasSuggestions) strip.current?.scrollTo({x: 0});
  }, [hasSuggestions]);

  const choosePhoto = () =>
    photos.choose({
      type: MENU,
      // The progress goes through `onProgress` to `photos.progress[MENU]`, which `EditMenuImage`
      // shows in place of the photo.
      upload: (uri, onProgress) => dispatch(actionsMenu.uploadImage(uri, MENU, onProgress, restaurantId)),
      onUploaded({id}, url) {
        // The form holds the photo id as text, so the id of the upload is converted.
        dispatch(actionsEditMenuPage.setEditMenuPage({photo: {url, id: String(id)}}));
        // The item has a photo now, so the response to a search for photos is no longer needed.
        dispatch(eventDefaultMenuMartPhoto.setNewestSearch(undefined));
      },
    });
  const chooseSuggestion = (url: string | undefined, {id}: DefaultPhoto) => {
    // Drop the upload first: if it finished later, `onUploaded` would put its photo over the
    // suggestion that was just chosen.
    photos.drop(MENU);
    dispatch(chooseDefaultPhoto(url, id));
  };
  // An error about the photo is held back during an upload, since the new photo may settle it.
  return (
    <Section errorMessage={photos.isUploading ? undefined : photo.errorMessage}>
      <ScrollView
        ref={strip}
        horizontal
        contentContainerStyle={styles.strip}
        scrollEnabled={hasSuggestions}
        showsHorizontalScrollIndicator={false}
      >
        <EditMenuImage
          disabled={!isEditable}
          onImageEdit={choosePhoto}
          photo={photo.url}
          progress={photos.progress[MENU]}
        />
        <MenuImageTooltip isVisible={isEditable && !photo.url && !hasSuggestions} text={t('martMenu.photoTooltip')} />
        <MenuImageSuggestion menuName={primaryName.value} onSelectDefaultPhoto={chooseSuggestion} />
      </ScrollView>
    </Section>
  );
}

function MenuImageTooltip({isVisible, text}: {isVisible: boolean; text: string}) {
  const {width} = useWindowDimensions();
  if (!isVisible || !text) return null;
  // Takes at most half of the window less 16, to leave room for the photo beside it: 179 in a
  // window 390 wide. Longer texts wrap.
  return (
    <View style={[styles.tooltip, {maxWidth: width / 2 - 16}]}>
      <View style={styles.pointer} />
      <AppText color={Gray.white} style={styles.bubble}>
        {text}
      </AppText>
    </View>
  );
}

/**
 * `pointer` has no size of its own. Its right border is coloured between two transparent ones,
 * which draws a triangle 8 wide and 16 high that points left at the photo.
 */
const styles = StyleSheet.create({
  strip: {alignItems: 'center', gap: Space.S12, padding: Space.S8},
  tooltip: {flexDirection: 'row', alignItems: 'center', flexShrink: 1},
  pointer: {
    width: 0,
    height: 0,
    borderTopWidth: 8,
    borderRightWidth: 8,
    borderBottomWidth: 8,
    borderTopColor: 'transparent',
    borderRightColor: Orange[600],
    borderBottomColor: 'transparent',
  },
  bubble: {flexShrink: 1, padding: Space.S8, borderRadius: Radius.R8, backgroundColor: Orange[600], overflow: 'hidden'},
});
