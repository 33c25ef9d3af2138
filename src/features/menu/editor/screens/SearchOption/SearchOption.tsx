/*
 * Lets staff find options by name. The search text lives in this screen's state and goes to
 * `OptionList` on each change, without a delay added here. The list is there from the start, so it
 * must cope with an empty text.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {SearchField} from '@/ui/SearchField';
import {Column, Gray, Space} from '@/ui/tokens';
import {OptionList} from '../../../options/OptionList';

export default function SearchOption() {
  const [text, setText] = useState('');
  return (
    <CustomSafeAreaView style={styles.page} testID="searchOption_page">
      <View style={styles.bar}>
        <View style={styles.field}>
          <SearchField
            autoFocus
            onChangeText={setText}
            placeholder={t('menuOption.searchOption.searchItem')}
            testID="searchOption_text"
            value={text}
          />
        </View>
      </View>
      <OptionList searchName={text} />
    </CustomSafeAreaView>
  );
}

/**
 * The border belongs to the outer `bar` and spans the window, while `field` keeps to the column of
 * the list.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  bar: {borderBottomWidth: 1, borderColor: Gray[100]},
  field: {...Column.List, paddingHorizontal: Space.S16, paddingTop: Space.S12},
});
