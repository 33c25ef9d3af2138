/*
 * Draws a bottom sheet with a heading, a close button and two cards, one for each manager app. A
 * press on a card is tracked and then handed to `posManager`, which closes the popup and the menu
 * page before it opens the app's link. The two cards share one component and differ in the logo,
 * picture, colours and handler passed to it. The sheet turns off its own dismissal handling, so
 * the close button is wired to the closing function explicitly.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {CloseButton} from '@/ui/CloseButton';
import {gradient} from '@/ui/gradient';
import {KelvraLogo} from '@/ui/KelvraLogo';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, MxBlue, Orange, Radius, Space} from '@/ui/tokens';
import {useIsWide} from '@/ui/useIsWide';

import {KelvraManagerPicture, MixoniLogo, MixoniManagerPicture} from './pictures';
import {closePopupAndMenuPage, openKelvraManager, openMixoniManager} from './posManager';

/**
 * `el` stays the same for both cards, and `ec` tells which one was pressed.
 */
const trackClick = (ec: string) => customTrackEvent({ec, ea: EVENT_ACTION.click, el: 'manageMenuOnPosManager'});
// "Kv" is Kelvra, "Mx" is Mixoni.
const trackClickKvPosManager = () => trackClick('kvPosManagerButton');
const trackClickMxManager = () => trackClick('mxManagerButton');

/**
 * Tracks before it opens the link, while the app is still in front. The popup needs no closing
 * here, because `openKelvraManager` does it.
 */
const onPressLaunchKvPosManager = () => {
  trackClickKvPosManager();
  openKelvraManager();
};

/**
 * Works like the handler above, but its link is a constant, whereas the other is built from the
 * config and the shop's public id.
 */
const onPressLaunchMxManager = () => {
  trackClickMxManager();
  openMixoniManager();
};

/** The new design of `ManageMenuOnPosManagerModal`, with a card for each point-of-sale system. */
export const ManageMenuOnPosManagerModalV2 = () => (
  <ModalBottomSheet visible disableOnDismiss childrenContainerStyle={styles.content}>
    <View style={styles.header}>
      <View style={styles.texts}>
        <AppText fontWeight="Bold" fontSize="S18" role="heading">
          {t('manageBranch.manageMenuPosManager.manageMenuTitle')}
        </AppText>
        <AppText>{t('manageBranch.manageMenuPosManager.manageMenuDescription')}</AppText>
      </View>
      <CloseButton onPress={closePopupAndMenuPage} style={styles.close} testID="posManager_close" />
    </View>
    <Card
      name="Kelvra POS"
      logo={<KelvraLogo size={32} />}
      picture={<KelvraManagerPicture />}
      colors={[Orange[200], Orange[10]]}
      badgeColor={Orange[600]}
      onPress={onPressLaunchKvPosManager}
      testID="posManager_kelvra"
    />
    <Card
      name="Mixoni"
      logo={<MixoniLogo />}
      picture={<MixoniManagerPicture />}
      colors={['#B9EAFF', '#E6FCFF']}
      badgeColor={MxBlue[600]}
      onPress={onPressLaunchMxManager}
      testID="posManager_mixoni"
    />
  </ModalBottomSheet>
);

/**
 * The logo and the picture arrive as finished elements, so the card itself knows nothing of the
 * two systems.
 */
type CardProps = {
  name: string;
  logo: ReactNode;
  picture: ReactNode;
  /**
   * A tuple and not a plain array, so that the type checker knows that spreading it after the
   * angle gives `gradient` exactly two colours.
   */
  colors: [from: string, to: string];
  badgeColor: string;
  /**
   * Runs for a press anywhere on the card. The coloured badge looks like a button but is a plain
   * view without a handler.
   */
  onPress: () => void;
  testID: string;
};

function Card({name, logo, picture, colors, badgeColor, onPress, testID}: CardProps) {
  // On a narrow screen the text and the picture go to opposite edges of the card. On a wide one
  // that would tear them far apart, so they move to the middle together, with the card's `gap`
  // between them.
  const justifyContent = useIsWide() ? 'center' : 'space-between';
  return (
    <TouchableOpacity
      onPress={onPress}
      style={[styles.card, {justifyContent}, gradient(135, ...colors)]}
      testID={testID}
    >
      <View style={styles.column}>
        {logo}
        <AppText>{t('manageBranch.manageMenuPosManager.forStoreUsing')}</AppText>
        <AppText fontWeight="Bold" fontSize="S16">
          {name}
        </AppText>
        <View style={[styles.badge, {backgroundColor: badgeColor}]}>
          <AppText fontWeight="Bold" fontSize="S16" color={Gray.white}>
            {t('manageBranch.manageMenuPosManager.launch')}
          </AppText>
        </View>
      </View>
      {picture}
    </TouchableOpacity>
  );
}

/**
 * The card has no vertical padding and aligns its children to the end, so the picture stands right
 * on its lower edge. The text column brings its own vertical padding instead. The negative margin
 * of `close` lets the button take up less room in the header, and `flex: 1` on `texts` keeps it at
 * the far side.
 */
const styles = StyleSheet.create({
  content: {gap: Space.S16, paddingTop: Space.S16},
  header: {flexDirection: 'row', alignItems: 'flex-start'},
  texts: {flex: 1, gap: Space.S4},
  close: {margin: -Space.S16},
  card: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: Space.S16,
    paddingHorizontal: Space.S16,
    borderRadius: Radius.R12,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.12)',
  },
  column: {flexShrink: 1, alignItems: 'flex-start', paddingVertical: Space.S12},
  badge: {
    justifyContent: 'center',
    minHeight: 28,
    marginTop: Space.S8,
    paddingHorizontal: Space.S16,
    borderRadius: Radius.R16,
  },
});
