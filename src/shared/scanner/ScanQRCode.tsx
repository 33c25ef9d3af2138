/*
 * Passes one text to the `onBarCodeRead` param of the route, then leaves the screen. The text
 * comes from the camera or, once the camera reports that it is unavailable, from a text field.
 * Both ways end in the same handler, where a ref lets the first text through and drops later ones.
 * The viewfinder is just drawn over the picture: the camera gets no region from it.
 */
import {useRef, useState} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';

import {opacity} from '@/base/constants/styles';
import type {Screen} from '@/base/screen';
import {CodeCamera} from '@/device/codeCamera';
import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {FormTextField} from '@/ui/FormTextField';
import {Column, Gray, Space} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

/** Scans one QR code. Request the camera permission before you open it. */
const ScanQRCode: Screen<{onBarCodeRead?: (text: string) => void} | undefined> = ({route: {params}}) => {
  const leave = useLeaveScreen();
  // A ref changes at once, while state would change with the next render. A second read before
  // that render would still get through. Nothing sets it back to true, so a mounted screen accepts
  // one text.
  const isDetecting = useRef(true);
  const [hasCamera, setHasCamera] = useState(true);

  const onBarCodeRead = (text: string) => {
    if (!isDetecting.current) return;
    isDetecting.current = false;
    // Deep links can set any params.
    if (typeof params?.onBarCodeRead === 'function') params.onBarCodeRead(text);
    leave();
  };

  return (
    <View style={styles.page}>
      {hasCamera ? (
        <>
          <CodeCamera
            onUnavailable={() => setHasCamera(false)}
            onRead={onBarCodeRead}
            style={StyleSheet.absoluteFill}
            testID="scanQRCode_camera"
          />
          <Viewfinder />
        </>
      ) : (
        <View style={styles.typed}>
          <CodeField onDone={onBarCodeRead} />
        </View>
      )}
    </View>
  );
};

export default ScanQRCode;

/** Marks the square for the code. The picture is darker around it. */
function Viewfinder() {
  const {width, height} = useWindowDimensions();
  // Based on the shorter side, so the square also fits in landscape: a window of 800 by 400 gives
  // 0.75 * 400 = 300.
  const side = 0.75 * Math.min(width, height);
  return (
    <View style={styles.viewfinder}>
      <View style={styles.dark} />
      <View style={styles.row}>
        <View style={styles.dark} />
        <View style={{width: side, height: side}}>
          <View style={[styles.corner, styles.top, styles.left]} />
          <View style={[styles.corner, styles.top, styles.right]} />
          <View style={[styles.corner, styles.bottom, styles.left]} />
          <View style={[styles.corner, styles.bottom, styles.right]} />
        </View>
        <View style={styles.dark} />
      </View>
      <View style={styles.dark}>
        <AppText color={Gray.white} fontSize="S16" style={styles.hint} textAlign="center">
          {t('deal.qrCode.description')}
        </AppText>
      </View>
    </View>
  );
}

/** For devices without a camera: the user types the text, or a scanner does. */
function CodeField({onDone}: {onDone: (text: string) => void}) {
  const [text, setText] = useState('');
  // The submit key of the keyboard gets here even while the button is disabled, so empty text has
  // to stop here too.
  const finish = () => text && onDone(text);
  return (
    <View style={styles.field}>
      <FormTextField
        $label={t('deal.redeem.scanQR')}
        autoCapitalize="none"
        autoCorrect={false}
        autoFocus
        onChangeText={setText}
        onSubmitEditing={finish}
        testID="scanQRCode_text"
        value={text}
      />
      <AppButton disabled={!text} onPress={finish} testID="scanQRCode_ok" text={t('common.ok')} />
    </View>
  );
}

/**
 * `viewfinder` and the `dark` areas inside it both have this shade. At half opacity, the square
 * under one layer shows half of the picture's light, and its surroundings under two show a
 * quarter.
 */
const shade = opacity(Gray[900], 0.5);
const BORDER = 2;

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Gray[900]},
  viewfinder: {flex: 1, backgroundColor: shade},
  dark: {flex: 1, backgroundColor: shade},
  row: {flexDirection: 'row'},
  corner: {position: 'absolute', width: 30, height: 30, borderColor: Gray.white},
  top: {top: 0, borderTopWidth: BORDER},
  bottom: {bottom: 0, borderBottomWidth: BORDER},
  left: {left: 0, borderLeftWidth: BORDER},
  right: {right: 0, borderRightWidth: BORDER},
  hint: {padding: Space.S24},
  typed: {flex: 1, backgroundColor: Gray.white},
  field: {...Column.Form, gap: Space.S8, padding: Space.S16},
});
