/*
 * Lists the logged web page messages from the store, with a switch between full content and a
 * compact view, and a button that clears the log. The switch decides how a row offers its message:
 * as indented JSON in place, or through a "View" button that opens it in an alert. Copying works
 * in both modes.
 */
import {useState} from 'react';
import {FlatList, StyleSheet, View} from 'react-native';

import {actionsDebug} from '@/services/api/operations/debug';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Radio} from '@/ui/Radio';
import {Gray, Space} from '@/ui/tokens';

import {copyText, getValueType, showData, toText} from './logTexts';

/** Messages from web pages, oldest first. */
export function WebviewMessage() {
  const dispatch = useAppDispatch();
  const messages = useAppSelector(({debug}) => debug.webviewMessages);
  // Local to this list, so it is on again whenever the list is mounted anew.
  const [visibleMessageInList, setVisibleMessageInList] = useState(true);
  // The radio button acts as a switch: a press on the active one turns it off. `extraData` tells
  // the list that its rows depend on this value as well as on `data`. Rows with an odd index are
  // shaded, which are the second, the fourth and so on.
  return (
    <>
      <View style={styles.row}>
        <Radio
          active={visibleMessageInList}
          onActive={() => setVisibleMessageInList(!visibleMessageInList)}
          style={styles.grows}
          text="Show message in list"
        />
        <AppButton size="small" text="clear" onPress={() => dispatch(actionsDebug.clearLogWebviewMessage())} />
      </View>
      <FlatList
        data={messages}
        extraData={visibleMessageInList}
        keyExtractor={(_, index) => String(index)}
        renderItem={({item, index}) => (
          <View style={[styles.message, index % 2 === 1 && styles.odd]}>
            <AppText fontWeight="Medium">{getValueType(item)}</AppText>
            {visibleMessageInList && <AppText>{toText(item, 2)}</AppText>}
            <View style={styles.buttons}>
              {!visibleMessageInList && (
                <AppButton mode="flat" size="small" text="View" onPress={() => dispatch(showData('', item))} />
              )}
              <AppButton mode="flat" size="small" text="COPY" onPress={() => dispatch(copyText('Message', item))} />
            </View>
          </View>
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', padding: Space.S12},
  grows: {flex: 1},
  message: {gap: Space.S8, padding: Space.S12},
  odd: {backgroundColor: Gray[25]},
  buttons: {flexDirection: 'row', gap: Space.S8},
});
