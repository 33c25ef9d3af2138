/*
 * Shows four whole-screen states next to each other: loading, failed, empty and a message page.
 * Each sample sits in a small navigator of its own, cut off from the app's navigation, so a screen
 * that expects a navigator around it can be drawn inside a box. A pretend refresh links the
 * samples through one shared flag.
 */
import {NavigationContainer, NavigationIndependentTree} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {type ReactNode, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppButton} from '@/ui/AppButton';
import {EmptyList} from '@/ui/EmptyList';
import {LoadingScreen} from '@/ui/LoadingScreen';
import {MessagePage} from '@/ui/MessagePage';
import {NoOrder} from '@/ui/pictures/NoOrder';
import {Gray, Radius} from '@/ui/tokens';

import {Row} from './Section';

/**
 * One navigator type serves all the frames. Each frame mounts its own container, with document
 * titles off so that a sample can't rename the browser page.
 */
const Stack = createNativeStackNavigator();

/** Shows a sample of a whole screen, in a small frame. */
const Frame = ({children}: {children: ReactNode}) => (
  <View style={styles.frame}>
    <NavigationIndependentTree>
      <NavigationContainer documentTitle={{enabled: false}}>
        <Stack.Navigator screenOptions={{headerShown: false}}>
          <Stack.Screen name="sample">{() => children}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </NavigationIndependentTree>
  </View>
);

export function LoadingSamples() {
  // Shared by the error and the empty sample, so a refresh in one shows both as fetching. The
  // first sample ignores it and keeps loading.
  const [isFetching, setIsFetching] = useState(false);
  const refresh = () => {
    setIsFetching(true);
    // Takes the place of a request: the flag falls back after one second.
    setTimeout(() => setIsFetching(false), 1000);
  };
  return (
    <Row>
      <Frame>
        <LoadingScreen isFetching onRefresh={refresh} />
      </Frame>
      <Frame>
        <LoadingScreen isError isFetching={isFetching} onRefresh={refresh} />
      </Frame>
      <Frame>
        <LoadingScreen isFetching={isFetching} onRefresh={refresh}>
          <EmptyList title="ยังไม่มีรายการ" text="กรุณาเลือกช่วงเวลาอื่น" />
        </LoadingScreen>
      </Frame>
      <Frame>
        <MessagePage picture={<NoOrder />} text="กรุณาติดต่อเจ้าของร้าน" title="เข้าหน้านี้ไม่ได้">
          <AppButton text="ลองใหม่" />
        </MessagePage>
      </Frame>
    </Row>
  );
}

/**
 * The fixed size gives the screens inside a height to fill, and the hidden overflow clips them to
 * the rounded corners.
 */
const styles = StyleSheet.create({
  frame: {
    width: 320,
    height: 420,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: Radius.R8,
  },
});
