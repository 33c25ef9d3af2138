/*
 * Draws one frame with the shop's photo and name inside it, and a share button below. The tile's
 * size follows from the window, and the place of the name from that size, so the name stays in the
 * gap of the frame when the tile grows or shrinks. The tile and the button both report the index
 * through the same callback, but the tile does not react while the frame is locked.
 */
import {StyleSheet, useWindowDimensions, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, FontSize, Gray, Opacity, Space} from '@/ui/tokens';
import {useIsWide} from '@/ui/useIsWide';

import {FramedPhoto, FrameName} from '../../share/FramedPhoto';
import type {ShareTemplates} from '../../state/share';

type Props = {
  item: ShareTemplates[number];
  index: number;
  image: string;
  name: string;
  goToTemplate: (index: number) => void;
};

/** The place where the frame, a picture, leaves space for the name. */
const getSpaceForName = (size: number, isWide: boolean) => ({
  left: size / 3.2,
  top: size * (isWide ? 0.87 : 0.885),
  width: size / 2,
  height: size * 0.09,
});

/**
 * Long names get smaller letters to fit the gap. In the narrow layout 17 characters give 7, 18 to
 * 25 give 6, and 26 or more give 5; the wide layout keeps 7 for every length.
 */
function getNameFontSize(name: string, isWide: boolean) {
  if (isWide || name.length <= 17) return 7;
  return name.length <= 25 ? 6 : 5;
}

/** A frame with a button, which also opens locked frames: the next page offers to unlock them. */
export function TemplateItem({item, index, image, name, goToTemplate}: Props) {
  const {width} = useWindowDimensions();
  const isWide = useIsWide();
  // The cap stops the tiles from growing in very wide windows. If it isn't reached, a narrow
  // window of 390 gives a tile of 130, with the name about 41 from the left, 115 from the top and
  // 65 wide.
  const size = Math.min(width, Column.List.maxWidth) / (isWide ? 4 : 3);
  const open = () => goToTemplate(index);
  return (
    <View style={[styles.item, index === 0 && styles.first]}>
      <TouchableOpacity
        accessibilityLabel={item.name}
        disabled={!item.allowed}
        onPress={open}
        style={styles.tile}
        testID={`share_template${index}`}
      >
        <FramedPhoto size={size} photo={image} frame={item.image}>
          {!item.allowed && (
            <View style={[StyleSheet.absoluteFill, styles.locked]}>
              <Icon name="Lock" color={Gray.white} width={32} height={32} />
            </View>
          )}
          <FrameName name={name} fontSize={getNameFontSize(name, isWide)} {...getSpaceForName(size, isWide)} />
        </FramedPhoto>
      </TouchableOpacity>
      <AppButton
        size="small"
        text={t('share.promote.templateShare')}
        textStyle={FontSize.S14}
        onPress={open}
        testID={`share_templateButton${index}`}
      />
    </View>
  );
}

/**
 * The left margin of the first item replaces the left part of its general margin. The tile clips
 * its content, so that the photo and the dark cover of a locked frame also get round corners.
 */
const styles = StyleSheet.create({
  item: {alignItems: 'center', gap: Space.S8, margin: Space.S4},
  first: {marginLeft: Space.S12},
  tile: {overflow: 'hidden', borderRadius: 4},
  locked: {alignItems: 'center', justifyContent: 'center', backgroundColor: Opacity.BACKGROUND_MODAL},
});
