import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {Gray, Space} from '@/ui/tokens';

export const InputSearch = ({text, onChange}: {text: string; onChange: (text: string) => void}) => (
  <View style={styles.bar}>
    <FormTextField
      $clearable
      $hideLabel
      $label={t('menu.picker_search')}
      $onClearText={() => onChange('')}
      $startIcon={<Icon name="Search" width={20} height={20} color={Gray[400]} />}
      onChangeText={onChange}
      testID="selectMenu_search"
      value={text}
    />
  </View>
);

const styles = StyleSheet.create({bar: {paddingHorizontal: Space.S16, paddingVertical: Space.S8}});
