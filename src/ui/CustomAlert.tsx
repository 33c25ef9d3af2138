/*
 * Shows the alert from the store above the app, and closes it through the store. `CustomAlert`
 * draws nothing until the state counts as an alert; then `AlertLayer` builds the card with its
 * texts, link and buttons. Buttons, cross, link and back key all end in the same `close`, which
 * dispatches an action, as the layer keeps no open or closed state of its own. If another alert
 * lies behind, the layer stays mounted and draws that one next, so the animation and the press
 * guard depend on the alert object.
 */
import {useEffect, useLayoutEffect} from 'react';
import {Animated, Easing, Image, ScrollView, StyleSheet, useWindowDimensions, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {type CustomAlert as Alert, type AlertButton, eventCustomAlert, isAlert} from '@/store/state/customAlert';
import {AppButton, type AppButtonProps} from './AppButton';
import {AppText} from './AppText';
import {openOutside} from './alertIfDeviceFails';
import {motion, useAnimatedNumber} from './animation';
import {Backdrop, keepPressesInside} from './Backdrop';
import {guardUncovered} from './guardUncovered';
import {Icon} from './Icon';
import {OverApp} from './OverApp';
import {TouchableOpacity} from './TouchableOpacity';
import {FontSize, Gray, Orange, Radius, Space} from './tokens';
import {PressGuard} from './useMispressGuard';

/** Draws the alert that `actionsAlert.setCustomAlert` raises. The app's root mounts it once. */
export function CustomAlert() {
  const alert = useAppSelector(state => state.customAlert);
  return isAlert(alert) ? <AlertLayer alert={alert} /> : null;
}

function AlertLayer({alert}: {alert: Alert}) {
  const dispatch = useAppDispatch();
  const scale = useAnimatedNumber(0.5);
  const {height} = useWindowDimensions();
  const {title, message, footerUrl, textAlign, imageSource, impressionTracker} = alert;

  // A layout effect runs before the screen is painted. Otherwise the next alert could show for a
  // moment at scale 1, where the last animation ended. `Easing.back` overshoots, so the card grows
  // slightly beyond its full size before it settles.
  useLayoutEffect(() => {
    scale.setValue(0.5);
    Animated.timing(scale, {toValue: 1, duration: 200, easing: Easing.out(Easing.back(1.7)), ...motion}).start();
    // `alert` is a dependency, so that the next alert is animated, too.
  }, [alert, scale]);

  // Depends on the function alone, so drawing the same alert again, for example after the window
  // changes its size, doesn't call it a second time.
  useEffect(() => {
    impressionTracker?.();
  }, [impressionTracker]);

  const close = () => {
    // The alert behind this one shows now, in the same layer. Its buttons must ignore a second tap, which was meant for
    // this one.
    if (alert.behind) guardUncovered();
    // The payload is the buttons of the alert that this render drew.
    dispatch(eventCustomAlert.closeCustomAlert(alert.buttons));
  };

  const press = ({onPress}: AlertButton) => {
    // Close first: `onPress` may raise another alert, which must stay open.
    close();
    // The result goes back through `draw` to the `AppButton`, so a promise from `onPress` isn't
    // lost here.
    return onPress?.();
  };

  // Doesn't wait for the link to open, so the alert closes at once. Without a `url`, a press on
  // the link only closes the alert. `footerUrl` itself must be an object, as it is read without a
  // check.
  const openLink = () => {
    if (footerUrl.url) void openOutside(footerUrl.url);
    close();
  };

  // An empty title falls back to the message, but only if that is a plain string. The back key
  // does nothing unless `canGoBack` is set, and the `Backdrop` gets no `onPress`, so a press
  // beside the card doesn't close the alert.
  return (
    <OverApp
      accessibilityLabel={title || (typeof message === 'string' ? message : undefined)}
      onRequestClose={() => alert.canGoBack && close()}
    >
      <Backdrop style={styles.layer} testID="customAlert_view">
        <Animated.View style={[styles.card, {maxHeight: 0.9 * height, transform: [{scale}]}]} {...keepPressesInside}>
          {alert.showCloseIcon && (
            <TouchableOpacity
              accessibilityLabel={t('common.close')}
              hitSlop={10}
              onPress={close}
              style={styles.close}
              testID="customAlert_close"
            >
              <Icon name="CloseRegular" width={24} height={24} color={Gray[700]} />
            </TouchableOpacity>
          )}
          <ScrollView bounces={false} showsVerticalScrollIndicator={false} style={styles.texts}>
            {imageSource && <Image source={imageSource} style={styles.image} resizeMode="contain" />}
            <AppText
              fontWeight="Bold"
              fontSize="S18"
              role="heading"
              style={styles.title}
              testID="customAlert_title"
              textAlign={textAlign.titleAlign}
            >
              {title}
            </AppText>
            <AppText color={Gray[700]} testID="customAlert_message" textAlign={textAlign.messageAlign}>
              {message}
            </AppText>
            <AppText color={Orange[600]} fontSize="S16" onPress={openLink} role="link" textAlign="center">
              {footerUrl.textUrl}
            </AppText>
          </ScrollView>
          {/* For a moment, all buttons of the next alert ignore presses. */}
          <PressGuard value={alert}>
            <AlertButtons buttons={alert.buttons} onPress={press} />
          </PressGuard>
        </Animated.View>
      </Backdrop>
    </OverApp>
  );
}

type ButtonsProps = {buttons: AlertButton[]; onPress: (button: AlertButton) => void};

/**
 * The number of buttons decides the layout: two share a row, with the flat one first, and three
 * are stacked, with the primary one first. For any other number only the first is drawn. An empty
 * list gives an "OK" button without `onPress`, which just closes the alert.
 */
function AlertButtons({buttons, onPress}: ButtonsProps) {
  const [first = {text: t('common.ok')}, second, third] = buttons;
  // `props` comes last, so a layout can override the shared values.
  const draw = (button: AlertButton, props: AppButtonProps) => (
    <AppButton
      numberOfLines={2}
      onPress={() => onPress(button)}
      size="medium"
      text={button.text}
      textStyle={FontSize.S16}
      {...props}
    />
  );

  if (second && buttons.length === 2) {
    // If the two buttons don't fit side by side, `wrap-reverse` puts the second line on top, so
    // the primary button stands above the flat one.
    return (
      <View style={styles.row} testID="customAlert_buttons">
        {draw(first, {mode: 'flat', style: styles.shared, testID: 'customAlert_cancel'})}
        {draw(second, {style: styles.shared, testID: 'customAlert_primary'})}
      </View>
    );
  }
  if (second && third && buttons.length === 3) {
    return (
      <View style={styles.column} testID="customAlert_buttons">
        {draw(first, {testID: 'customAlert_primary'})}
        {draw(second, {style: styles.second, testID: 'customAlert_second'})}
        {draw(third, {testID: 'customAlert_third'})}
      </View>
    );
  }
  return draw(first, {style: styles.single, testID: 'customAlert_primary'});
}

/**
 * `flexGrow: 0` in `texts` keeps the scrolling part no higher than its content. Long texts make it
 * shrink and scroll within the card's limit of 0.9 of the window height, so the buttons below stay
 * visible.
 */
const styles = StyleSheet.create({
  layer: {alignItems: 'center', padding: Space.S24},
  card: {
    alignItems: 'center',
    width: '100%',
    maxWidth: 600,
    padding: Space.S16,
    paddingBottom: Space.S8,
    borderRadius: Radius.R8,
    backgroundColor: Gray.white,
  },
  close: {alignSelf: 'flex-end'},
  texts: {alignSelf: 'stretch', flexGrow: 0, marginBottom: Space.S16},
  image: {alignSelf: 'center', marginBottom: Space.S16},
  title: {marginBottom: Space.S4},
  row: {flexDirection: 'row', flexWrap: 'wrap-reverse', alignSelf: 'stretch', marginBottom: Space.S8},
  shared: {flexGrow: 1, flexShrink: 1, minWidth: '47%', marginHorizontal: Space.S4, marginTop: Space.S8},
  column: {alignSelf: 'stretch', marginBottom: Space.S8},
  second: {marginVertical: Space.S8},
  single: {alignSelf: 'stretch', padding: Space.S8, marginBottom: Space.S8},
});
