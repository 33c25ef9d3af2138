/*
 * Draws the search bar of the picker. It keeps no text itself, so the parent must store what
 * `onChange` reports and pass it back as `text`.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {SearchField} from '@/ui/SearchField';
import {Column, Space} from '@/ui/tokens';

export const InputSearch = ({text, onChange}: {text: string; onChange: (text: string) => void}) => (
  <View style={styles.bar}>
    <SearchField
      onChangeText={onChange}
      placeholder={t('menu.picker_search')}
      testID="selectMenu_search"
      value={text}
    />
  </View>
);

const styles = StyleSheet.create({bar: {...Column.List, paddingHorizontal: Space.S16, paddingVertical: Space.S8}});
