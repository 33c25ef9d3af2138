/*
 * Switches between two logs, the API requests and the messages of web pages, under a shared
 * header. The selected tab is local state, and it is the key that picks the component to draw.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {isSandbox} from '@/base/build';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Tabs} from '@/ui/Tabs';
import {Gray} from '@/ui/tokens';

import {LogHeader} from '../LogHeader';
import {ApiRequest} from './ApiRequest';
import {WebviewMessage} from './WebviewMessage';

/**
 * The keys must equal the `value` of the tabs below, because the selected value looks up the
 * component here.
 */
const lists = {api: ApiRequest, webview: WebviewMessage};
const tabs = [
  {value: 'api', text: 'Log API list'},
  {value: 'webview', text: 'Log Webview list'},
] as const;

/** The screen with the logged requests and the messages of web pages. */
function LogRequest() {
  const [selected, setSelected] = useState<keyof typeof lists>('api');
  // The two lists are different components, so a switch unmounts the old one and its local state
  // starts anew.
  const List = lists[selected];
  return (
    <CustomSafeAreaView hasHeader={false} style={styles.screen}>
      <LogHeader>
        <View style={styles.tabs}>
          <Tabs onSelect={setSelected} selected={selected} tabs={tabs} testID="logRequest" />
        </View>
      </LogHeader>
      <List />
    </CustomSafeAreaView>
  );
}

/**
 * Chosen once, when the module loads. Outside the sandbox the screen draws nothing.
 */
export default isSandbox ? LogRequest : () => null;

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  tabs: {flex: 1},
});
