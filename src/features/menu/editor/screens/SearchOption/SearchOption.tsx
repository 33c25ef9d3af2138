import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useHeldShop} from '@/store/useHeldShop';
import {AppIcon} from '@/ui/AppIcon';
import {AppTextInput} from '@/ui/AppTextInput';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {Column, Gray, Space} from '@/ui/tokens';
import {OptionList} from '../../../options/OptionList';

/** The options of the menu whose name holds a text. */
export default function SearchOption() {
  useHeldShop();
  const [text, setText] = useState('');
  return (
    <CustomSafeAreaView testID="searchOption_page">
      <View style={styles.bar}>
        <View style={styles.field}>
          <Icon name="Search" width={20} height={20} color={Gray[400]} />
          <AppTextInput
            autoFocus
            accessibilityLabel={t('menuOption.searchOption.searchItem')}
            onChangeText={setText}
            placeholder={t('menuOption.searchOption.searchItem')}
            placeholderTextColor={Gray[300]}
            style={styles.input}
            testID="searchOption_text"
            value={text}
          />
          {text !== '' && (
            <AppIcon
              accessibilityLabel={t('common.delete')}
              hitSlop={12}
              icon={<Icon name="CloseCircle" width={20} height={20} color={Gray[500]} />}
              onPress={() => setText('')}
              testID="searchOption_clear"
            />
          )}
        </View>
      </View>
      <OptionList isSearchOptionPage searchName={text} />
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  bar: {borderBottomWidth: 1, borderColor: Gray[100], backgroundColor: Gray.white},
  field: {
    ...Column.List,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    paddingHorizontal: Space.S16,
  },
  input: {flex: 1, height: 48},
});
