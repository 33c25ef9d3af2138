/*
 * Draws the photo area of a form for a menu item: upload progress, the chosen photo or an empty
 * frame, with a button over the lower right corner and an error text below. It keeps no state, so
 * the parent decides everything through the props and gets each press through `onPress`. A running
 * upload takes precedence over the photo, while the look and label of the button depend on `uri`
 * alone.
 */
import {Image, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {ErrorText} from '@/ui/ErrorText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Red, Space} from '@/ui/tokens';
import {UploadProgress} from '@/ui/UploadProgress';

/**
 * The parent only tells that an upload is running, not how far it is, so there is no real value to
 * pass.
 */
const UNKNOWN_PROGRESS = -1;

/**
 * `isMissing` turns the border red only in the empty frame, but shows the error text in every
 * state. The parent must therefore hold it back during an upload.
 */
type Props = {uri?: string; isUploading: boolean; isMissing: boolean; onPress: () => void};

/** The item's photo with a button to replace it, or an empty frame with a button to add one. */
export const ItemPhoto = ({uri, isUploading, isMissing, onPress}: Props) => (
  <View style={styles.column}>
    <View>
      {isUploading ? (
        <View style={styles.photo}>
          <UploadProgress progress={UNKNOWN_PROGRESS} />
        </View>
      ) : uri ? (
        <Image source={{uri}} style={styles.photo} />
      ) : (
        <View style={[styles.photo, styles.emptyFrame, isMissing && styles.missing]}>
          <Icon name="SpoonFork" width={56} height={56} color={Gray[300]} />
        </View>
      )}
      <TouchableOpacity
        accessibilityLabel={t(uri ? 'my_restaurant.edit' : 'my_restaurant.add_photo')}
        hitSlop={10}
        onPress={onPress}
        style={uri ? styles.edit : styles.add}
        testID="onboardingAddMenu_image"
      >
        {uri ? (
          <>
            <Icon name="Pencil" width={14} height={14} color={Gray[700]} />
            <AppText fontSize="S12">{t('my_restaurant.edit')}</AppText>
          </>
        ) : (
          <Icon name="AddCircle" width={36} height={36} color={Orange[600]} />
        )}
      </TouchableOpacity>
    </View>
    {isMissing && (
      <ErrorText textAlign="center" testID="onboardingAddMenu_imageError">
        {t('menu.requiredImage')}
      </ErrorText>
    )}
  </View>
);

/**
 * The negative offsets let the button stick out past the photo. They count from the inner `View`,
 * which leaves out the error text, so the button stays in place when the error appears.
 */
const corner = {position: 'absolute', right: -Space.S8, bottom: -Space.S8, backgroundColor: Gray.white} as const;

/**
 * The radius of `add` is half the icon's 36, which makes its white background a circle.
 */
const styles = StyleSheet.create({
  column: {alignItems: 'center', gap: Space.S12},
  photo: {width: 150, height: 150, borderRadius: Radius.R12, backgroundColor: Gray[50]},
  emptyFrame: {alignItems: 'center', justifyContent: 'center'},
  missing: {borderWidth: 1, borderColor: Red[600]},
  add: {...corner, borderRadius: 18},
  edit: {
    ...corner,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S4,
    width: 60,
    height: Space.S24,
    borderRadius: Radius.R6,
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.3)',
  },
});
