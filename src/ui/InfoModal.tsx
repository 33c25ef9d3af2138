/*
 * Shows a dialog whose picture, title and children scroll together, while the buttons stay in
 * place below them. The caller owns the visibility: nothing here changes `isVisible`, so a handler
 * in `buttons` has to.
 */
import type {ReactNode} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';

import {AppModal} from './AppModal';
import {AppText} from './AppText';
import {Space} from './tokens';

type Props = {
  isVisible: boolean;
  picture?: ReactNode;
  title?: string;
  titleTestID?: string;
  children?: ReactNode;
  /** Nothing else closes the dialog, not even the back key. */
  buttons: ReactNode;
};

/** A dialog that staff have to read before they can continue. */
export const InfoModal = ({isVisible, picture, title, titleTestID, children, buttons}: Props) => (
  <AppModal isVisible={isVisible} scrollsInside>
    <ScrollView
      bounces={false}
      showsVerticalScrollIndicator={false}
      style={styles.scroll}
      contentContainerStyle={styles.content}
    >
      {picture && <View style={styles.picture}>{picture}</View>}
      <AppText role="heading" fontWeight="Bold" fontSize="S18" textAlign="center" testID={titleTestID}>
        {title}
      </AppText>
      {children}
    </ScrollView>
    <View style={styles.buttons}>{buttons}</View>
  </AppModal>
);

/**
 * `scroll` is only as high as its content, so a short text leaves no empty space. With a long text
 * it shrinks, which keeps the buttons in sight.
 */
const styles = StyleSheet.create({
  scroll: {flexGrow: 0, flexShrink: 1},
  content: {gap: Space.S8, padding: Space.S8},
  picture: {alignItems: 'center'},
  buttons: {gap: Space.S8, padding: Space.S8},
});
