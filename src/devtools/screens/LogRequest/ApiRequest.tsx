/*
 * Shows the logged API requests from the store as a list of cards, with sample headers above and a
 * button to copy the log below. A card combines a request with its response, and hands both values
 * to the same row component. The rows show a value's type instead of its content. The content is
 * turned into text when a button is pressed, by the helpers in `logTexts`.
 */
import {FlatList, StyleSheet, View} from 'react-native';

import type {LogRequest} from '@/services/api/state/debug';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Gray, Orange, Radius, Red, Space} from '@/ui/tokens';

import {copyAll, copyText, getValueType, shareRequest, showData} from './logTexts';

/** Requests with their responses, oldest first. */
export function ApiRequest() {
  const dispatch = useAppDispatch();
  const requests = useAppSelector(({debug}) => debug.logRequests);
  // Rows are keyed by their position, since the entries are shown without an id of their own. The
  // footer button copies the whole debug log, including web messages and tracked events, not just
  // this list. With an empty list `requests[0]` is undefined, and the header part disappears.
  return (
    <FlatList
      contentContainerStyle={styles.list}
      data={requests}
      keyExtractor={(_, index) => String(index)}
      ListFooterComponent={<AppButton text="Copy All" onPress={() => dispatch(copyAll())} />}
      ListHeaderComponent={<Headers headers={requests[0]?.request?.headers} />}
      renderItem={({item}) => <RequestCard entry={item} />}
    />
  );
}

/** Shows the headers of the first request, as an example for all. */
function Headers({headers}: {headers: unknown}) {
  // `typeof null` is "object" as well, so null needs its own check before `Object.entries`, which
  // would throw on it.
  if (typeof headers !== 'object' || headers === null) return null;
  // The names are matched exactly, including upper and lower case: "Content-Type" is found,
  // "content-type" is not. A header that is not found leaves its line empty after the colon.
  const values = new Map<string, unknown>(Object.entries(headers));
  const line = (label: string, name: string) => (
    <AppText numberOfLines={1}>
      {label}: {String(values.get(name) ?? '')}
    </AppText>
  );
  return (
    <View style={styles.card}>
      <AppText fontWeight="Bold">Headers</AppText>
      {line('ContentType', 'Content-Type')}
      {line('User-Agent', 'User-Agent')}
      {line('Accept-Version', 'Accept-Version')}
    </View>
  );
}

function RequestCard({entry}: {entry: LogRequest}) {
  const dispatch = useAppDispatch();
  // `request` and `response` may be undefined. The optional chaining below keeps the card usable
  // for such an entry, and `isError` changes only the background of the response.
  const {request, response, isError} = entry;
  return (
    <View style={styles.card}>
      <View style={styles.part}>
        <View style={styles.words}>
          <AppText fontWeight="Medium">
            Method: ({request?.method}) timeout: {request?.timeout} Api name:
          </AppText>
          <AppText>{request?.url}</AppText>
        </View>
        <Button text="COPY" onPress={() => dispatch(copyText('API name', request?.url))} />
        <Button text="SHARE" onPress={() => shareRequest(entry)} />
      </View>
      <ValueRow
        title="Body request"
        dataName="Request Body"
        viewButton="View request"
        value={request?.data}
        isOptional
      />
      <View style={[styles.response, isError && styles.failed]}>
        <ValueRow title="Response" dataName="Response" viewButton="View response" value={response} />
      </View>
    </View>
  );
}

/**
 * `isOptional` hides the buttons while there is no value, as for a request without a body. The
 * response doesn't set it, so its buttons stay even when its type reads "none".
 */
type ValueRowProps = {title: string; dataName: string; viewButton: string; value: unknown; isOptional?: boolean};

/**
 * Shows only the type of the value, which may be long, and buttons to copy and open it. `dataName`: the name of the
 * value in the messages of these buttons.
 */
function ValueRow({title, dataName, viewButton, value, isOptional}: ValueRowProps) {
  const dispatch = useAppDispatch();
  // The buttons pass the value itself, not a prepared text, so a long body is not converted to
  // JSON each time the list draws.
  return (
    <View style={styles.part}>
      <View style={styles.words}>
        <AppText fontWeight="Medium">{title}</AppText>
        <AppText>{getValueType(value)}</AppText>
      </View>
      {!(isOptional && value == null) && (
        <>
          <Button text="COPY" onPress={() => dispatch(copyText(dataName, value))} />
          <Button text={viewButton} onPress={() => dispatch(showData(dataName, value))} />
        </>
      )}
    </View>
  );
}

const Button = ({text, onPress}: {text: string; onPress: () => void}) => (
  <AppButton look="brand" mode="flat" onPress={onPress} size="small" text={text} />
);

const styles = StyleSheet.create({
  list: {gap: Space.S12, padding: Space.S12},
  card: {gap: Space.S8, padding: Space.S12, borderWidth: 1, borderColor: Gray[100], borderRadius: Radius.R8},
  part: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: Space.S8},
  words: {flexGrow: 1, flexShrink: 1, flexBasis: 120},
  response: {padding: Space.S8, borderRadius: Radius.R4, backgroundColor: Orange[100]},
  failed: {backgroundColor: Red[300]},
});
