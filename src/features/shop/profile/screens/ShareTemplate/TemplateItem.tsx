/*
 * Draws one small frame as a tab, with the current photo and the shop's name. A press reports the
 * index to the parent, which owns the selection and returns it as a prop. Locked frames can be
 * selected too, since the large preview is what shows how to unlock them.
 */
import {StyleSheet, useWindowDimensions, View} from 'react-native';

import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';
import {useIsWide} from '@/ui/useIsWide';

import {FramedPhoto, FrameName} from '../../share/FramedPhoto';
import type {ShareTemplates} from '../../state/share';

type Props = {
  item: ShareTemplates[number];
  index: number;
  image: string;
  name: string;
  isSelected: boolean;
  selectTemplate: (index: number) => void;
};

/**
 * Up to 17 characters give 8, 18 to 25 give 5, and longer names give 4.
 */
function getNameFontSize(name: string) {
  if (name.length > 25) return 4;
  return name.length > 17 ? 5 : 8;
}

export function TemplateItem({item, index, image, name, isSelected, selectTemplate}: Props) {
  const {width} = useWindowDimensions();
  const isWide = useIsWide();
  // A narrow window of 390 gives a tile of 130, with the name 40.5 from the left and about 114
  // from the top.
  const size = width / (isWide ? 4 : 3);
  const spaceForName = {
    left: size / 4 + 8,
    top: size * (isWide ? 0.87 : 0.88),
    width: size / 2,
    height: size * 0.09,
  };
  return (
    <TouchableOpacity
      accessibilityLabel={item.name}
      accessibilityRole="tab"
      aria-selected={isSelected}
      onPress={() => selectTemplate(index)}
      style={styles.tile}
      testID={`shareTemplate_template${index}`}
    >
      <FramedPhoto size={size} photo={image} frame={item.image}>
        {isSelected && <View style={[StyleSheet.absoluteFill, styles.selected]} />}
        <FrameName name={name} fontSize={getNameFontSize(name)} {...spaceForName} />
      </FramedPhoto>
    </TouchableOpacity>
  );
}

/**
 * The outline lies in a layer above the frame, so selecting a tile doesn't change its size or move
 * its neighbours.
 */
const styles = StyleSheet.create({
  tile: {overflow: 'hidden', margin: Space.S4, borderRadius: 4},
  selected: {borderWidth: 1, borderColor: Gray[700]},
});
