/*
 * Renders the title row of a bottom sheet, with an optional back arrow before the text and a close
 * button after it.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppIcon} from '@/ui/AppIcon';
import {AppText} from '@/ui/AppText';
import {BackArrow} from '@/ui/BackArrow';
import {Icon} from '@/ui/Icon';
import {Space} from '@/ui/tokens';

/**
 * Without `onBack` there is no arrow, but the close button shows even without `onClose`. `testID`
 * is a prefix, as in `emailSent_close`.
 */
type Props = {text: string; onBack?: () => void; onClose?: () => void; testID: string};

export const SheetTitle = ({text, onBack, onClose, testID}: Props) => (
  <View style={styles.row}>
    {onBack && <BackArrow onPress={onBack} testID={`${testID}_back`} />}
    <AppText fontSize="S18" fontWeight="Bold" role="heading" style={styles.text}>
      {text}
    </AppText>
    <AppIcon
      accessibilityLabel={t('common.close')}
      icon={<Icon name="Close" />}
      onPress={onClose}
      style={styles.close}
      testID={`${testID}_close`}
    />
  </View>
);

/**
 * The negative margin offsets the padding, which enlarges the touch area without moving the icon
 * inwards.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', paddingTop: Space.S4},
  text: {flex: 1},
  close: {marginRight: -Space.S12, padding: Space.S12},
});
