/*
 * Shows the cover photo across the full width and, for an editable shop, a button over it that
 * lets the parent choose another.
 */
import {Image, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {pictureSource} from '@/ui/photos/pictureSource';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';

/**
 * An empty highlightPictureUrl means that there is no photo. The picture from pictureSource is
 * then repeated as a pattern instead of being scaled to fill the area.
 */
type Props = {highlightPictureUrl: string; toggleImage: () => void; editable?: boolean};

/** The cover photo at the top of the shop's page. */
export const Header = ({highlightPictureUrl, toggleImage: choosePhoto, editable = true}: Props) => (
  <View style={styles.cover}>
    <Image
      resizeMode={highlightPictureUrl ? 'cover' : 'repeat'}
      source={pictureSource(highlightPictureUrl)}
      style={styles.picture}
    />
    {editable && (
      <TouchableOpacity hitSlop={12} onPress={choosePhoto} style={styles.edit} testID="editBasic_cover">
        <Icon name="Camera" width={14} height={14} color={Gray.white} />
        <AppText color={Gray.white} fontSize="S12">
          {t('my_restaurant.edit')}
        </AppText>
      </TouchableOpacity>
    )}
  </View>
);

/**
 * The height follows from the width: 360 wide gives 180 high, before the image has loaded too. The
 * button is placed against the edges of the cover and takes no space in the layout.
 */
const styles = StyleSheet.create({
  cover: {width: '100%', aspectRatio: 2, backgroundColor: Gray[75]},
  picture: {width: '100%', height: '100%'},
  edit: {
    position: 'absolute',
    right: Space.S16,
    bottom: 4,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S4,
    minWidth: 60,
    minHeight: 20,
    paddingHorizontal: Space.S6,
    borderRadius: Radius.R12,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
});
