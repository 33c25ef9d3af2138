/*
 * Shows a preview of the shop, some explanation, and the suggestions as a grid of radio buttons.
 * It keeps no state: the parent owns `chosen`, a press hands the whole suggestion to
 * `onChangeImage`, and the new value comes back as a prop that updates both the preview and the
 * marked tile.
 */
import {Image, StyleSheet, useWindowDimensions, View} from 'react-native';

import {t} from '@/i18n/i18n';
import type {PhotoSuggestions} from '@/store/state/restaurantPhotoSuggestion';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Gray, Orange, Radius, Space, Yellow} from '@/ui/tokens';

import {RestaurantInfo} from './RestaurantInfo';

/**
 * Derived from the list in the store, so the two types can't drift apart.
 */
export type PhotoSuggestion = PhotoSuggestions[number];

/**
 * `chosen` is undefined until the parent has picked a suggestion. Then the preview has no photo
 * and no tile is marked.
 */
type Props = {
  suggestions: PhotoSuggestions;
  chosen?: PhotoSuggestion;
  onChangeImage: (suggestion: PhotoSuggestion) => void;
};

/** The suggested photos, and a preview of the shop with the chosen one. */
export function PhotoList({suggestions, chosen, onChangeImage}: Props) {
  // Follows the window, so the tiles get a new size when the device is rotated. If the column may
  // be 375 wide, a side is (375 - 48) / 3 = 109, and a row takes 3 * 109 + 44 = 371 points.
  const {width} = useWindowDimensions();
  // Three photos in a row. Paddings and gaps take 44 points, and 4 are spare.
  const side = (Math.min(width, Column.Form.maxWidth) - 48) / 3;
  return (
    <>
      <RestaurantInfo image={chosen?.photo.thumbnailUrl} />
      <View style={styles.texts}>
        <AppText fontWeight="Bold" fontSize="S16" role="heading">
          {t('restaurantPhotoSuggestion.choose')}
        </AppText>
        <AppText>{t('restaurantPhotoSuggestion.detail')}</AppText>
        <View style={styles.note}>
          <Icon name="Star" color={Yellow[600]} />
          <AppText style={styles.noteText}>{t('restaurantPhotoSuggestion.note')}</AppText>
        </View>
      </View>
      <View role="radiogroup" style={styles.grid}>
        {suggestions.map(suggestion => {
          const {id, thumbnailUrl} = suggestion.photo;
          // Compares ids rather than objects, so the mark survives if the suggestions are loaded
          // again as new objects.
          const isChosen = id === chosen?.photo.id;
          return (
            <TouchableOpacity
              key={id}
              accessibilityRole="radio"
              aria-checked={isChosen}
              onPress={() => onChangeImage(suggestion)}
              style={[styles.tile, {width: side, height: side}, isChosen && styles.chosen]}
              testID={`photoSuggestion_${id}`}
            >
              <Image source={{uri: thumbnailUrl ?? undefined}} style={[styles.photo, isChosen && styles.pale]} />
              {isChosen && (
                <View style={styles.check}>
                  <Icon name="CheckCircle" width={24} height={24} color={Orange[600]} />
                </View>
              )}
            </TouchableOpacity>
          );
        })}
      </View>
    </>
  );
}

/**
 * Each tile has a border of the same width, white until it is chosen. Choosing one changes only
 * the colour, so the photos don't shift. `overflow` clips the photo to the round corners.
 */
const styles = StyleSheet.create({
  texts: {...Column.Form, gap: Space.S8, padding: Space.S16},
  note: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    padding: Space.S8,
    borderRadius: Radius.R8,
    backgroundColor: Yellow[10],
  },
  noteText: {flex: 1},
  grid: {
    ...Column.Form,
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: Space.S6,
    paddingHorizontal: Space.S16,
    paddingBottom: Space.S16,
  },
  tile: {overflow: 'hidden', borderWidth: 1.5, borderRadius: Radius.R8, borderColor: Gray.white},
  chosen: {borderColor: Orange[600]},
  photo: {flex: 1},
  pale: {opacity: 0.5},
  check: {position: 'absolute', top: Space.S4, right: Space.S4},
});
