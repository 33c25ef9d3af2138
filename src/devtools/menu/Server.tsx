/*
 * Shows or changes the address that the app's requests go to. ServerChoice sends typed text and
 * quick options through one function, which saves the address, points the REST and GraphQL clients
 * at it and then loads the config again. CurrentServer only prints the address.
 */
import {useState} from 'react';
import {StyleSheet, TextInput, View} from 'react-native';
import {serverUrls} from '@/base/build';
import {fireAndForget} from '@/base/fireAndForget';
import {actionsConfig} from '@/config/operations/config';
import {storage} from '@/device/storage';
import {api} from '@/services/api/client';
import {updateGraphqlEndpoint} from '@/services/graphql/endpoint';
import {useAppDispatch} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Blue, FontSize, FontWeight, Gray, Radius, Red, Space} from '@/ui/tokens';

/**
 * Shows signed-in users the server's address. They can't change it, since their session is only valid on this server.
 */
export const CurrentServer = () => (
  <View>
    <AppText>Logout before changing API Server.</AppText>
    <AppText color={Red[600]}>Current API Server: {api.endpoint}</AppText>
  </View>
);

/** A field for the server's address. Each letter applies at once, and the address stays after a restart. */
export function ServerChoice() {
  const dispatch = useAppDispatch();
  // A copy for the text field. Assigning api.endpoint doesn't make React render, so without this
  // state the field wouldn't follow the typing.
  const [endpoint, setEndpoint] = useState(api.endpoint);

  // Shows errors unless told otherwise. Pressing enter calls it with no argument, so a finished
  // address that fails does report its error.
  const refreshConfig = (showError = true) => fireAndForget(dispatch(actionsConfig.getConfig(showError)));

  // Typing passes false to stay quiet. A quick option leaves showError undefined, which
  // refreshConfig's default turns into true.
  const setApiEndpoint = (address: string, showError?: boolean) => {
    // The write isn't awaited, so the new address takes effect in the running app without waiting
    // for storage.
    fireAndForget(storage.setItem('endpoint', address));
    api.endpoint = address;
    // GraphQL keeps its address apart from the REST client, so both must be set together or the
    // app would talk to two servers.
    updateGraphqlEndpoint({domain: address});
    setEndpoint(address);
    // Comes last, so that the request starts when the new address is already in place.
    refreshConfig(showError);
  };

  return (
    <View style={styles.block}>
      <AppText>API Server (with trailing slash)</AppText>
      <TextInput
        accessibilityLabel="endpoint"
        autoCapitalize="none"
        autoCorrect={false}
        inputMode="url"
        // Requests to an unfinished address fail. An error popup would interrupt the typing.
        onChangeText={address => setApiEndpoint(address, false)}
        onSubmitEditing={() => refreshConfig()}
        style={styles.field}
        value={endpoint}
      />
      <View style={styles.options}>
        <AppText fontWeight="Medium">Quick options</AppText>
        {Object.entries(serverUrls).map(([name, address]) => (
          <TouchableOpacity key={name} onPress={() => setApiEndpoint(address)} style={styles.option}>
            <AppText color={Blue[700]}>
              {name} <AppText fontSize="S10">{address}</AppText>
            </AppText>
          </TouchableOpacity>
        ))}
      </View>
    </View>
  );
}

/**
 * The minimum height of 44 keeps the field and the options easy to hit with a finger.
 */
const styles = StyleSheet.create({
  block: {gap: Space.S8},
  field: {
    ...FontWeight.Regular,
    ...FontSize.S14,
    minHeight: 44,
    borderBottomWidth: 1,
    borderBottomColor: Gray[300],
    color: Gray[850],
  },
  options: {padding: Space.S12, borderWidth: 1, borderColor: Gray[300], borderRadius: Radius.R8},
  option: {justifyContent: 'center', minHeight: 44},
});
