/*
 * Draws the large preview: the photo in its frame, the shop's name, and above them either the edit
 * hint or the cover of a locked frame. The parent owns the photo, the template and the capturing
 * state, and also the ref through which this view becomes the picture. A press is passed to the
 * parent in both cases, and the parent decides what it does.
 */
import type {RefObject} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';

import {isThaiLocale, t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {FontSize, Gray, Opacity, Radius, Space} from '@/ui/tokens';
import {useIsWide} from '@/ui/useIsWide';

import {FramedPhoto, FrameName} from '../../share/FramedPhoto';
import type {ShareTemplates} from '../../state/share';

type Template = ShareTemplates[number];

type Props = {
  name: string;
  image: string;
  /** Undefined until the templates are loaded. */
  currentTemplate?: Template;
  /** Called when the user presses the preview. */
  selectImage: () => void;
  /** Hides the edit button, which would be in the picture. */
  isCapturing: boolean;
  /** The view that is captured as the picture. */
  viewRef: RefObject<View | null>;
};

/** The place where the frame, a picture, leaves space for the name. */
const getSpaceForName = (size: number) => ({
  left: size / 4 + 10,
  top: size * 0.854,
  width: size / 2,
  height: size * 0.09,
});

/**
 * Names of up to 19 characters get S18, 20 or 21 get S16, and longer ones S14, because the gap in
 * the frame has a fixed share of the width.
 */
function getNameFontSize(name: string) {
  if (name.length > 21) return FontSize.S14.fontSize;
  return name.length > 19 ? FontSize.S16.fontSize : FontSize.S18.fontSize;
}

/** A preview of the picture. A press changes the photo, or opens the page that unlocks the frame. */
export function FrameView({name, image, currentTemplate, selectImage, isCapturing, viewRef}: Props) {
  const {width} = useWindowDimensions();
  const isWide = useIsWide();
  // The narrow preview fills the window's width. At 400 the name starts 110 from the left and
  // about 342 from the top, in a space 200 wide and 36 high.
  const size = isWide ? 500 : width;
  // What lies inside the view with the ref becomes part of the picture, so the border belongs to
  // the outer view and the edit hint must go before a capture. Setting collapsable to false keeps
  // Android from removing the view from the native tree, which would leave nothing to capture.
  // Before the templates are loaded, neither the hint nor the cover appears, as the lock is
  // compared with false and not just tested for a missing value.
  return (
    <View style={isWide ? styles.wide : styles.narrow}>
      <TouchableOpacity
        accessibilityLabel={t('share.edit')}
        activeOpacity={1}
        onPress={selectImage}
        testID="shareTemplate_frame"
      >
        <View ref={viewRef} collapsable={false} style={styles.ground}>
          <FramedPhoto size={size} photo={image} frame={currentTemplate?.image}>
            <FrameName name={name} fontSize={getNameFontSize(name)} {...getSpaceForName(size)} />
            {currentTemplate?.allowed && !isCapturing && (
              <View style={[styles.edit, {top: (size - 32) / 2}]} testID="shareTemplate_edit">
                <Icon name="Camera" color={Gray.white} width={20} height={20} />
                <AppText color={Gray.white}>{t('share.edit')}</AppText>
              </View>
            )}
            {currentTemplate?.allowed === false && <Locked template={currentTemplate} />}
          </FramedPhoto>
        </View>
      </TouchableOpacity>
    </View>
  );
}

/**
 * Locales other than Thai get the English texts. A missing description leaves its line empty, and
 * a missing button text leaves just the arrow. The cover has no press handler of its own, so a
 * press reaches the touchable around the preview.
 */
function Locked({template: {description, buttonText}}: {template: Template}) {
  const language = isThaiLocale() ? 'th' : 'en';
  return (
    <View style={[StyleSheet.absoluteFill, styles.locked]} testID="shareTemplate_locked">
      <Icon name="Lock" color={Gray.white} width={32} height={32} />
      <AppText fontWeight="Bold" fontSize="S16" color={Gray.white} textAlign="center" style={styles.description}>
        {description?.[language]}
      </AppText>
      <AppText color={Gray.white} style={styles.link}>{`${buttonText?.[language] ?? ''} > `}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  wide: {alignSelf: 'center', marginTop: Space.S32, borderWidth: 1, borderColor: Gray[100]},
  narrow: {borderBottomWidth: 1, borderBottomColor: Gray[100]},
  ground: {backgroundColor: Gray.white},
  edit: {
    position: 'absolute',
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S8,
    borderRadius: Radius.R16,
    backgroundColor: Opacity.BACKGROUND_MODAL,
  },
  locked: {
    alignItems: 'center',
    justifyContent: 'center',
    padding: Space.S16,
    backgroundColor: Opacity.BACKGROUND_MODAL,
  },
  description: {marginTop: Space.S16},
  link: {textDecorationLine: 'underline'},
});
