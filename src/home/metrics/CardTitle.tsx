import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Bone} from '@/ui/Skeleton';
import {Gray, Space} from '@/ui/tokens';

/** The title row of a card that opens another page. */
export const CardTitle = ({text}: {text: string}) => (
  <View style={styles.row}>
    <AppText color={Gray[550]} style={styles.text}>
      {text}
    </AppText>
    <Icon name="RightArrow" width={14} height={14} color={Gray[550]} />
  </View>
);

/** The placeholder of `CardTitle` while the card loads. */
export const CardTitleBones = () => (
  <View style={styles.row}>
    <Bone style={styles.textBone} />
    <Bone style={styles.arrowBone} />
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: Space.S8},
  text: {flexShrink: 1},
  textBone: {width: 76, height: 24},
  arrowBone: {width: 24, height: 24},
});
