/*
 * Lets staff pick a background colour or a photo and hands the result to the parent. A tapped
 * colour is only a draft in local state until the template button sends it, while a photo is sent
 * as soon as the picker returns it. Both ways call `onSelectImage` and then `onCloseModal`;
 * closing the sheet calls just the latter. The parent owns `visible`, and a photo that arrives
 * after the parent has hidden the sheet is dropped.
 */
import {useLayoutEffect, useRef, useState} from 'react';
import {Modal, ScrollView, StyleSheet, View} from 'react-native';

import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {PROMOTION_COLORS} from '@/base/constants/promotions';
import {execPromise} from '@/base/execPromise';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Backdrop, keepPressesInside} from '@/ui/Backdrop';
import {Icon} from '@/ui/Icon';
import {useIsDialogVisible} from '@/ui/openDialogs';
import {launchImagePickerLibrary, openCamera} from '@/ui/photos/pickPhoto';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Gray, Radius, Space} from '@/ui/tokens';

import type {PromotionIconFields} from './DisplayIcon';
import {ImagePickerView} from './ImagePickerView';

/** The chosen photo or background colour. The other field is empty. */
export type PromotionImageChoice = {imageUrl: string; color: string};

type Props = PromotionIconFields & {
  visible: boolean;
  /** The colour in the form. Empty if none is chosen. */
  color?: string;
  onSelectImage: (image: PromotionImageChoice) => void;
  /**
   * Also called right after `onSelectImage`, so the parent needn't hide the sheet in that
   * callback.
   */
  onCloseModal: () => void;
};

const texts = 'createPromotionStoreFront';

/**
 * The sheet where staff choose a colour or a photo for a promotion. Keep it mounted: after they have chosen a photo, it
 * still remembers the colour that was selected before.
 */
export function ImagePickerModal({visible, color, onSelectImage, onCloseModal, ...kind}: Props) {
  // An empty string counts as no colour, too, so the first colour of the palette is the default.
  const formColor = color || PROMOTION_COLORS[0];
  // The draft takes `formColor` on the first render only. A later change of `color` doesn't reach
  // it until `close` copies the form's colour again.
  const [selectedColor, setSelectedColor] = useState(formColor);
  const isInFront = useIsDialogVisible(visible);
  // A ref, because the picker's callback can wait for a long time and would otherwise see the
  // `visible` of the render in which it started.
  const isStillOpen = useRef(visible);
  // A layout effect updates the ref synchronously with the commit that hides the sheet, so no
  // photo can slip in between the two.
  useLayoutEffect(() => {
    isStillOpen.current = visible;
  }, [visible]);

  // Drops a colour that was tapped but not confirmed, so that the next opening starts from the
  // form's colour again.
  const close = () => {
    setSelectedColor(formColor);
    onCloseModal();
  };
  // Leaves `selectedColor` alone, unlike `close`. This keeps the earlier colour for the next
  // opening after staff have chosen a photo.
  const choose = (image: PromotionImageChoice) => {
    onSelectImage(image);
    onCloseModal();
  };
  const [pick, isPicking] = useOneAtATime(async (source: typeof openCamera) => {
    // The promise rejects if staff close the camera or the library.
    const [photo] = await execPromise(source({photoType: PHOTO_UPLOAD_TYPE.MENU}));
    // `photo` is undefined if the picker returns an empty list; the sheet then stays open. The
    // colour is emptied because a choice is either a photo or a colour.
    if (photo && isStillOpen.current) choose({imageUrl: photo.uri, color: ''});
  });
  // While staff take or choose a photo, this dialog has to stay open. Otherwise the camera or library would close, too,
  // and its promise would never settle.
  const isPickingPhoto = visible && isPicking;
  return (
    // Not in the layer `OverApp`: on iOS, it would cover the camera and the library.
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      onRequestClose={close}
      visible={isInFront || isPickingPhoto}
    >
      <Backdrop style={styles.backdrop}>
        <View {...keepPressesInside} style={styles.panel}>
          <TouchableOpacity
            accessibilityLabel={t('common.close')}
            hitSlop={10}
            onPress={close}
            style={styles.close}
            testID="promotionImage_close"
          >
            <Icon name="Close" color={Gray[700]} />
          </TouchableOpacity>
          <ScrollView contentContainerStyle={styles.content}>
            <AppText fontSize="S18" fontWeight="Bold" role="heading">
              {t(`${texts}.promotionImage`)}
            </AppText>
            <AppText color={Gray[550]}>{t(`${texts}.promotionImageDescription`)}</AppText>
            <ImagePickerView {...kind} disable color={selectedColor} />
            <AppText>{t(`${texts}.selectBackgroundColor`)}</AppText>
            <ColorChoice selected={selectedColor} onSelect={setSelectedColor} />
          </ScrollView>
          <View style={styles.buttons}>
            <AppButton
              onPress={() => choose({imageUrl: '', color: selectedColor})}
              text={t(`${texts}.useTemplate`)}
              testID="promotionImage_useTemplate"
            />
            <AppButton
              mode="flat"
              onPress={() => pick(openCamera)}
              text={t(`${texts}.takePhoto`)}
              testID="promotionImage_takePhoto"
            />
            <AppButton
              mode="flat"
              onPress={() => pick(launchImagePickerLibrary)}
              text={t(`${texts}.selectImgaeFromAlbum`)}
              testID="promotionImage_album"
            />
          </View>
        </View>
      </Backdrop>
    </Modal>
  );
}

type ColorChoiceProps = {selected: string; onSelect: (color: string) => void};

/**
 * Draws the palette as radio buttons. The selection is compared as exact text, so a colour that is
 * spelt differently from the palette, for example in other letter case, gets no check mark. Each
 * colour is also its key, so the palette must not contain duplicates.
 */
const ColorChoice = ({selected, onSelect}: ColorChoiceProps) => (
  <View style={styles.colors}>
    {PROMOTION_COLORS.map(option => (
      <TouchableOpacity
        key={option}
        accessibilityLabel={option}
        accessibilityRole="radio"
        aria-checked={option === selected}
        onPress={() => onSelect(option)}
        style={[styles.color, {backgroundColor: option}]}
        testID={`promotionImage_${option}`}
      >
        {option === selected && <Icon name="CheckCircleTransparent" color={Gray.white} />}
      </TouchableOpacity>
    ))}
  </View>
);

const styles = StyleSheet.create({
  backdrop: {justifyContent: 'flex-end'},
  panel: {
    ...Column.Form,
    height: '90%',
    borderTopLeftRadius: Radius.R12,
    borderTopRightRadius: Radius.R12,
    backgroundColor: Gray.white,
  },
  close: {alignSelf: 'flex-end', padding: Space.S12},
  content: {alignItems: 'center', gap: Space.S16, paddingHorizontal: Space.S16, paddingBottom: Space.S16},
  colors: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: Space.S12},
  color: {alignItems: 'center', justifyContent: 'center', width: 44, height: 44, borderRadius: Radius.R8},
  buttons: {gap: Space.S8, padding: Space.S16},
});
