/*
 * Shows staff the items that a choice would block, and asks whether to go on. The parent owns the
 * open state through `menuItems`, and both answers are tracked before they are passed on. Few
 * items are listed by name, and a longer list is replaced by its count.
 */
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import type {LoadedMenuOption} from '@/shared/menu/state/menuOption';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {ConfirmModal} from '@/ui/ConfirmModal';
import {Message} from '@/ui/Message';
import {Red, Space} from '@/ui/tokens';

import {MAX_LISTED, useLastItems} from './popupItems';
import {reqOptsWithLinkedMenuTracker} from './requiredOptions';

/** Warns before staff switch off a choice without which customers can't order some items. */
export function WarningPopup({
  menuItems,
  close,
  onContinue,
}: {
  /** The items that customers couldn't order. The dialog is open while they are set. */
  menuItems: LoadedMenuOption['menuItems'];
  /**
   * Also called for a press on the backdrop or the back button, but then no click is tracked.
   */
  close: () => void;
  /**
   * `close` isn't called as well, so the parent must move on from the warning here.
   */
  onContinue: () => void;
}) {
  const restaurantId = useRestaurantId();
  const title = t('manage_menu_option.popup.title1');
  // An array even while `menuItems` is undefined, so the count and the rows need no check.
  const linkedItems = useLastItems(menuItems);
  // Depends on the prop and not on `linkedItems`. An empty array also opens the dialog, so only
  // undefined closes it.
  const isOpen = Boolean(menuItems);

  const count = linkedItems.length;
  // A count equal to `MAX_LISTED` still gives the list of names, and one more gives the number.
  const isList = count <= MAX_LISTED;
  // Reads the newest items, title and shop without making them dependencies of the effect.
  // Otherwise a change of these during one opening would count as another impression.
  const trackImpression = useEffectEvent(() => {
    if (restaurantId) reqOptsWithLinkedMenuTracker.onImpressPopup(linkedItems, title, restaurantId);
  });
  useEffect(() => {
    if (isOpen) trackImpression();
  }, [isOpen]);
  const trackClick = (button: string) => {
    if (restaurantId) reqOptsWithLinkedMenuTracker.onClickPopup(button, linkedItems, title, restaurantId);
  };
  const cancel = () => {
    trackClick('cancelButton');
    close();
  };
  const proceed = () => {
    trackClick('proceedButton');
    onContinue();
  };
  return (
    <ConfirmModal
      isVisible={isOpen}
      cancelText={t('manage_menu_option.popup.cancel')}
      confirmText={t('manage_menu_option.popup.continue')}
      onBackdropPress={close}
      onBackButtonPress={close}
      onCancelPress={cancel}
      onConfirmPress={proceed}
    >
      <View style={styles.warning}>
        <Message title={title} />
        <AppText textAlign={isList ? 'left' : 'center'}>{t('manage_menu_option.popup.subTitle1')}</AppText>
        {isList ? (
          <>
            <AppText color={Red[600]}>{t('manage_menu_option.popup.warningMsg1')}</AppText>
            {linkedItems.map(({id, name}, index) => (
              <AppText key={id}>{`${index + 1}. ${name.primary}`}</AppText>
            ))}
          </>
        ) : (
          <AppText color={Red[600]} textAlign="center">
            {t('manage_menu_option.popup.warningMsg2', {amount: count})}
          </AppText>
        )}
      </View>
    </ConfirmModal>
  );
}

const styles = StyleSheet.create({warning: {gap: Space.S8}});
