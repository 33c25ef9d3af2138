import {StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

/** A button in the corner of a page without a header, to skip the page. */
export const SkipLink = ({onPress, testID}: {onPress: () => void; testID: string}) => (
  <TouchableOpacity onPress={onPress} style={styles.link} testID={testID}>
    <AppText fontSize="S16" color={Gray[550]}>
      {t('onboarding.button.skip')}
    </AppText>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  link: {alignSelf: 'flex-end', justifyContent: 'center', minHeight: 44, paddingHorizontal: Space.S16},
});
