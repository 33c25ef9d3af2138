import {useEffect} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {notifications} from '@/device/notifications';
import {logout} from '@/services/api/sessionEnd';
import {useAppDispatch} from '@/store/hooks';
import {Gray, Orange} from '@/ui/tokens';

/** Ends the session; the login screen then takes its place. */
export default function LogoutPage() {
  const dispatch = useAppDispatch();
  useEffect(() => {
    void execPromise(notifications.setBadge(0));
    void execPromise(dispatch(logout()));
  }, [dispatch]);

  return (
    <View style={styles.page}>
      <ActivityIndicator size="large" color={Orange[600]} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Gray.white},
});
