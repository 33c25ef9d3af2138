import {useState} from 'react';
import {StyleSheet} from 'react-native';

import {isSandbox} from '@/base/build';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange} from '@/ui/tokens';

import {LogHeader} from '../LogHeader';
import {ApiRequest} from './ApiRequest';
import {WebviewMessage} from './WebviewMessage';

const tabs = {
  api: {title: 'Log API list', List: ApiRequest},
  webview: {title: 'Log Webview list', List: WebviewMessage},
};
type Tab = keyof typeof tabs;
const names: Tab[] = ['api', 'webview'];

/** What the app exchanged with its servers and web pages. */
function LogRequest() {
  const [front, onSelectTab] = useState<Tab>('api');
  const {List} = tabs[front];
  return (
    <CustomSafeAreaView hasHeader={false} style={styles.screen}>
      <LogHeader>
        {names.map(name => (
          <TouchableOpacity
            key={name}
            accessibilityRole="tab"
            aria-selected={name === front}
            onPress={() => onSelectTab(name)}
            style={[styles.tab, name === front && styles.front]}
          >
            <AppText>{tabs[name].title}</AppText>
          </TouchableOpacity>
        ))}
      </LogHeader>
      <List />
    </CustomSafeAreaView>
  );
}

export default isSandbox ? LogRequest : () => null;

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    borderBottomWidth: 2,
    borderBottomColor: Gray[100],
  },
  front: {borderBottomColor: Orange[600]},
});
