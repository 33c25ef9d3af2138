/*
 * Draws an announcement as a row to press, with its title, date, category and optional picture.
 * Unread ones stand out by background, bold title and a dot.
 */
import {Image, StyleSheet, View} from 'react-native';

import {dateLib} from '@/i18n/dates';
import {AppText} from '@/ui/AppText';
import {memo} from '@/ui/memo';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';

import type {Announcement} from '../state/announcement';
import {DateAndCategory} from './DateAndCategory';

type Props = {
  item: Announcement;
  /**
   * The position in the list, from 0. It goes back to `onPress` and into the test ID.
   */
  index: number;
  /**
   * Gets the item and index, so a list can pass one unchanging function to its rows. A new
   * function for each row would make `memo` useless.
   */
  onPress: (item: Announcement, index: number) => void;
  /** True by default. */
  showCategory?: boolean;
};

export const AnnouncementItem = memo(function AnnouncementItem({item, index, onPress, showCategory}: Props) {
  // Without a `createdTime`, the row shows the current time. An empty `image` counts as no
  // picture: the check yields null, as React Native can't render a bare text outside a text
  // element.
  const {category, createdTime, image, read, title} = item;
  return (
    <TouchableOpacity
      onPress={() => onPress(item, index)}
      style={[styles.row, !read && styles.unread]}
      testID={`announcement_${index}`}
    >
      <View style={styles.title}>
        {!read && <View style={styles.dot} />}
        <AppText fontSize="S16" fontWeight={read ? 'Regular' : 'Bold'} style={styles.text}>
          {title}
        </AppText>
      </View>
      <DateAndCategory category={category} date={createdTime || dateLib()} showCategory={showCategory} />
      {image ? <Image source={{uri: image}} style={styles.image} /> : null}
    </TouchableOpacity>
  );
});

/**
 * A picture is a third as high as it's wide: 360 gives 120. The limit of 240 takes hold above a
 * width of 720.
 */
const styles = StyleSheet.create({
  row: {
    gap: Space.S4,
    padding: Space.S16,
    borderBottomWidth: 1,
    borderBottomColor: Gray[50],
    backgroundColor: Gray.white,
  },
  unread: {backgroundColor: Orange[10]},
  title: {flexDirection: 'row'},
  text: {flexShrink: 1},
  dot: {
    width: 10,
    height: 10,
    marginTop: Space.S8,
    marginRight: Space.S8,
    borderRadius: 5,
    backgroundColor: Orange[600],
  },
  image: {width: '100%', aspectRatio: 3, maxHeight: 240, marginTop: Space.S8, borderRadius: Radius.R8},
});
