import {useEffect, useRef, useState} from 'react';
import {ScrollView, StyleSheet, useWindowDimensions, View} from 'react-native';

import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useUnmountCheck} from '@/base/useUnmountCheck';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {imagePicker} from '@/ui/photos/pickPhoto';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';
import {chooseDefaultPhoto, sendItemPhoto} from '../../operations/itemPhoto';
import type {DefaultPhoto} from '../../state/defaultMenuMartPhoto';
import {useItemFormFields} from '../../useItemForm';
import {EditMenuImage} from './EditMenuImage';
import {MenuImageSuggestion} from './MenuImageSuggestion';
import {Section} from './Section';

/** The photo of the item, and photos of the platform that fit its name. */
export function MenuImage({restaurantId}: {restaurantId: number}) {
  const dispatch = useAppDispatch();
  const isUnmounted = useUnmountCheck();
  const strip = useRef<ScrollView>(null);
  /** From 0 to 1. It is 0 while there is no upload. */
  const [progress, setProgress] = useState(0);
  const {photo, isPartnerMenu, isMartPharmacy, primaryName} = useItemFormFields(
    'photo',
    'isPartnerMenu',
    'isMartPharmacy',
    'primaryName',
  );
  const hasSuggestions = useAppSelector(({defaultMenuMartPhoto}) => defaultMenuMartPhoto.previewData.data.length > 0);
  const isEditable = !isPartnerMenu && !isMartPharmacy;

  useEffect(() => {
    if (!hasSuggestions) strip.current?.scrollTo({x: 0});
  }, [hasSuggestions]);

  const [upload] = useOneAtATime(async () => {
    const uri = await imagePicker(PHOTO_UPLOAD_TYPE.MENU);
    if (!uri || isUnmounted()) return;
    const showProgress = (fraction: number) => setProgress(fraction === 1 ? 0 : fraction);
    // Not awaited, so that staff can choose another photo during the upload.
    void dispatch(sendItemPhoto(uri, restaurantId, showProgress, isUnmounted));
  });
  const choose = (url: string | undefined, chosen: DefaultPhoto) => void dispatch(chooseDefaultPhoto(url, chosen.id));
  return (
    <Section errorMessage={photo.errorMessage}>
      <ScrollView
        ref={strip}
        horizontal
        contentContainerStyle={styles.strip}
        scrollEnabled={hasSuggestions}
        showsHorizontalScrollIndicator={false}
      >
        <EditMenuImage
          disabled={!isEditable}
          onImageEdit={upload}
          photo={photo.url}
          uploadPercent={progress}
          uploading={progress > 0}
        />
        <MenuImageTooltip isVisible={isEditable && !photo.url && !hasSuggestions} text={t('martMenu.photoTooltip')} />
        <MenuImageSuggestion menuName={primaryName.value} onSelectDefaultPhoto={choose} />
      </ScrollView>
    </Section>
  );
}

function MenuImageTooltip({isVisible, text}: {isVisible: boolean; text: string}) {
  const {width} = useWindowDimensions();
  if (!isVisible || !text) return null;
  return (
    <View style={[styles.tooltip, {maxWidth: width / 2 - 16}]}>
      <View style={styles.pointer} />
      <AppText color={Gray.white} style={styles.bubble}>
        {text}
      </AppText>
    </View>
  );
}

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
