/*
 * Puts the shop's name beside its square photo, which doubles as the button to replace it. The
 * component has no state; a press only calls the parent.
 */
import {Image, type ImageSourcePropType, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';

/**
 * The name is display text here; it is edited in fields elsewhere in the form.
 */
type Props = {
  name: string;
  image: ImageSourcePropType;
  onPress: () => void;
  /** True if the user may change the photo. */
  permission: boolean;
  editable?: boolean;
};

/** The shop's name and photo. */
export function NameAvatar({name, image, onPress, permission, editable = true}: Props) {
  // Both conditions must hold. A user with permission still gets no button for a shop whose photo
  // isn't editable: the picture stays visible, but the press, the label and the camera strip are
  // off.
  const isEditable = permission && editable;
  return (
    <View style={styles.row}>
      <AppText fontSize="S24" fontWeight="Bold" numberOfLines={2} role="heading" style={styles.name}>
        {name}
      </AppText>
      <TouchableOpacity
        accessibilityLabel={isEditable ? t('my_restaurant.edit') : undefined}
        disabled={!isEditable}
        onPress={onPress}
        testID="editBasic_photo"
      >
        <Image source={image} style={styles.photo} />
        {isEditable && (
          <View style={styles.edit}>
            <Icon name="Camera" width={12} height={12} color={Gray[700]} />
            <AppText color={Gray[700]} fontSize="S12" numberOfLines={1} style={styles.editText}>
              {t('my_restaurant.edit')}
            </AppText>
          </View>
        )}
      </TouchableOpacity>
    </View>
  );
}

/**
 * The strip covers 80% of the 60 wide photo, so 48, in its lower right corner. Its bottom right
 * radius repeats that of the photo, or its corner would stick out.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S16},
  name: {flex: 1},
  photo: {width: 60, height: 60, borderRadius: Radius.R8, backgroundColor: Gray[75]},
  edit: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    width: '80%',
    borderTopLeftRadius: Radius.R8,
    borderBottomRightRadius: Radius.R8,
    backgroundColor: Gray[100],
  },
  editText: {flexShrink: 1, lineHeight: 18},
});
