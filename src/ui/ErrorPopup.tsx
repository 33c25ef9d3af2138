/*
 * Shows errors from the Redux store in a card above the app, one at a time. `ErrorPopup` picks the
 * popup, which reads its own error from the store and draws it inside the shared `ErrorCard`.
 * Closing means dispatching a reset: the selector then returns nothing and the popup disappears.
 * No component keeps an open state of its own. Loading this module also registers the toast's
 * icon, as a side effect.
 */
import {type ReactNode, useLayoutEffect} from 'react';
import {Animated, ScrollView, StyleSheet, useWindowDimensions, View} from 'react-native';

import {useFeatureDisabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {actionsErrorPopup, registerThanksIcon} from '@/services/api/operations/errorPopup';
import {
  type CustomErrorButton,
  eventErrorPopup,
  selectApiError,
  selectCustomError,
} from '@/services/api/state/errorPopup';
import {useAppDispatch, useAppSelector} from '@/store/hooks';

import {AppButton} from './AppButton';
import {AppText, type AppTextProps} from './AppText';
import {motion, useAnimatedNumber} from './animation';
import {Backdrop, keepPressesInside} from './Backdrop';
import {ButtonGroup} from './ButtonGroup';
import {Icon} from './Icon';
import {OverApp} from './OverApp';
import {SomethingWrong} from './pictures/SomethingWrong';
import {Gray, Green, Radius, Space} from './tokens';

// For the toast that thanks for an error report.
registerThanksIcon(() => <Icon name="CheckCircle" color={Green[500]} />);

/** Draws the popups for failed requests. The app's root mounts it once. */
export function ErrorPopup() {
  const apiError = useAppSelector(selectApiError);
  const customError = useAppSelector(selectCustomError);
  // An API error goes first. A custom error stays in the store meanwhile and appears once the API
  // error is reset.
  if (apiError) return <ApiErrorPopup />;
  return customError ? <CustomErrorPopup /> : null;
}

export function ApiErrorPopup() {
  const error = useAppSelector(selectApiError);
  // The flag turns reporting off, so it is negated here. While it is off, reports are possible.
  const isReportingEnabled = !useFeatureDisabled('dpq.omx-app.error-send-log.disabled');
  const dispatch = useAppDispatch();
  // This return has to stay below the hooks, since React needs the same hooks in each draw.
  if (!error) return null;

  const {explanation} = error;
  // Only an error without an explanation shows its code, and can be reported.
  const requestLabel = explanation ? error.requestId : `${error.requestId || '-'} (${error.code || '-'})`;
  // With the explanation "No such dish" and id "r-1", the popup shows just "r-1" and a close
  // button. Without an explanation and with code 422, it shows "r-1 (422)" and, if the flag
  // allows, the report button.
  const canReport = isReportingEnabled && !explanation;
  const close = () => dispatch(actionsErrorPopup.resetApiError());
  // Closes at once instead of waiting for the report. `error` is still the object from this draw,
  // so the report gets it although the store no longer has it.
  const report = () => {
    close();
    void dispatch(actionsErrorPopup.reportError(error));
  };

  return (
    <ErrorCard
      onRequestClose={close}
      error={error}
      testID="ApiErrorPopup_view"
      title={error.customMessageTitle || t('common.errorPopup.title')}
    >
      <Message>
        {explanation ?? t(canReport ? 'common.errorPopup.descriptionSendLog' : 'common.errorPopup.description')}
      </Message>
      {Boolean(requestLabel) && (
        <CenteredText fontSize="S12" color={Gray[550]} testID="requestIdMessage">
          {requestLabel}
        </CenteredText>
      )}
      <View style={styles.wide}>
        {canReport ? (
          <ButtonGroup
            textLeft={t('common.errorPopup.close')}
            onPressLeft={close}
            textRight={t('common.errorPopup.sendLog')}
            onPressRight={report}
            styleRight={styles.longer}
          />
        ) : (
          <AppButton mode="flat" text={t('common.errorPopup.close')} onPress={close} />
        )}
      </View>
    </ErrorCard>
  );
}

export function CustomErrorPopup() {
  const error = useAppSelector(selectCustomError);
  const dispatch = useAppDispatch();
  if (!error) return null;

  // The reset comes first, because `onPress` may itself show another custom error. In the opposite
  // order, the reset would remove that new error.
  const press = ({onPress}: CustomErrorButton) => {
    dispatch(eventErrorPopup.resetCustomError());
    onPress?.();
  };
  // An empty `buttons` array still gives one button: it has the default label and only closes the
  // popup.
  const [first = {}, second] = error.buttons;
  // Matters only with two buttons, as a single one is always wide. `shared` puts them side by side
  // at 47% or more each, if the gap fits in the rest; `wide` gives each its own row.
  const widthStyle = error.fullWidthButton ? styles.wide : styles.shared;

  return (
    <ErrorCard error={error} testID="CustomErrorPopup_view" title={error.title}>
      <Message>{error.description}</Message>
      <View style={styles.buttons}>
        <AppButton
          mode="flat"
          text={first.text ?? t('common.errorPopup.close')}
          onPress={() => press(first)}
          style={second ? widthStyle : styles.wide}
        />
        {second && <AppButton text={second.text ?? ''} onPress={() => press(second)} style={widthStyle} />}
      </View>
    </ErrorCard>
  );
}

/**
 * What both popups pass to the card they share. They add their texts and buttons as `children`.
 */
type CardProps = {
  /** If another error follows, the card appears again with its animation. */
  error: object;
  testID: string;
  title?: string;
  /** For the Escape key and the back key. Without it, only the buttons close the popup. */
  onRequestClose?: () => void;
  children: ReactNode;
};

/**
 * The frame of both popups: a dimmed layer, a picture, the title and the popup's own content,
 * which scrolls together.
 */
function ErrorCard({error, testID, title, onRequestClose, children}: CardProps) {
  const scale = useAnimatedNumber(0.5);
  // Limits the card to 90% of the window, such as 720 of 800. Longer content scrolls, so the
  // buttons stay within reach, and the limit follows a rotation.
  const {height} = useWindowDimensions();

  // Runs before the screen is painted, so a following error doesn't flash at full size before the
  // card shrinks to half and springs back. Errors are compared by identity: a new object with the
  // same text starts the animation again.
  useLayoutEffect(() => {
    scale.setValue(0.5);
    Animated.spring(scale, {toValue: 1, ...motion}).start();
  }, [error, scale]);

  return (
    <OverApp accessibilityLabel={title} onRequestClose={onRequestClose}>
      <Backdrop style={styles.layer} testID={testID}>
        <Animated.View style={[styles.card, {maxHeight: 0.9 * height, transform: [{scale}]}]} {...keepPressesInside}>
          <ScrollView bounces={false} contentContainerStyle={styles.content}>
            <SomethingWrong width={180} height={120} />
            <CenteredText fontWeight="Bold" fontSize="S18" role="heading" testID="errorTitle">
              {title}
            </CenteredText>
            {children}
          </ScrollView>
        </Animated.View>
      </Backdrop>
    </OverApp>
  );
}

/**
 * `props` come last, so a caller can override the alignment.
 */
const CenteredText = (props: AppTextProps) => <AppText textAlign="center" {...props} />;

/**
 * Separate from the `Message` component that `EmptyList` uses. This one takes a single optional
 * string.
 */
const Message = ({children}: {children?: string}) => (
  <CenteredText color={Gray[700]} testID="errorMessage">
    {children}
  </CenteredText>
);

const styles = StyleSheet.create({
  layer: {alignItems: 'center', padding: Space.S24},
  card: {width: '100%', maxWidth: 600, borderRadius: Radius.R8, backgroundColor: Gray.white},
  content: {alignItems: 'center', padding: Space.S16, gap: Space.S8},
  // If the buttons don't fit into one row, the second one, which is the main button, is on top.
  buttons: {flexDirection: 'row', flexWrap: 'wrap-reverse', alignSelf: 'stretch', gap: Space.S8},
  shared: {flexGrow: 1, flexShrink: 1, minWidth: '47%'},
  // Room for the long label of the report button.
  longer: {flexGrow: 2},
  wide: {width: '100%'},
});
