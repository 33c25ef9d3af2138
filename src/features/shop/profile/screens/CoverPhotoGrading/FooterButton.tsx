import {StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {FootBar} from '@/ui/ButtonBar';
import {FontSize, Orange} from '@/ui/tokens';

type Props = {
  /** True if the photo has a good grade. */
  nicePhoto: boolean;
  /** Undefined without a photo. */
  onUse?: () => void;
  onChange: () => void;
};

/** The buttons to use or to change the photo. The one that fits the grade comes first. */
export function FooterButton({nicePhoto, onUse, onChange}: Props) {
  const use = {
    text: t('my_restaurant.coverPhotoGrading.useThisPhoto'),
    onPress: onUse,
    disabled: !onUse,
    testID: 'coverPhotoGrading_use',
  };
  const change = {
    text: t('my_restaurant.coverPhotoGrading.changeImage'),
    onPress: onChange,
    testID: 'coverPhotoGrading_change',
  };
  const [first, second] = nicePhoto ? [use, change] : [change, use];
  return (
    <FootBar>
      <AppButton {...first} />
      <AppButton {...second} mode="text" textStyle={styles.second} />
    </FootBar>
  );
}

const styles = StyleSheet.create({
  second: {...FontSize.S18, color: Orange[600]},
});
