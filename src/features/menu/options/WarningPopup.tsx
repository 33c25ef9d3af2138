import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import type {MenuOption} from '@/shared/menu/menuRecords';
import type {LoadedMenuOption} from '@/shared/menu/state/menuOption';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {ConfirmModal} from '@/ui/ConfirmModal';
import {Message} from '@/ui/Message';
import {Red, Space} from '@/ui/tokens';

import {
  getOptionNames,
  isOptionUnavailable,
  menuWithOptionsSoldOutTracker,
  reqOptsWithLinkedMenuTracker,
} from './requiredOptions';

const LONGEST_LIST = 5;

const noItems: never[] = [];

/** Returns the items. Without any, returns the last ones, since the dialog still shows them while it fades out. */
function useShownItems<Item>(items: Item[] | undefined): Item[] {
  const [shownItems, setShownItems] = useState(items ?? noItems);
  if (items && items !== shownItems) setShownItems(items);
  return shownItems;
}

/** Warns before staff switch off a choice without which customers can't order some items. */
export function WarningPopup({
  menuItems,
  close,
  onContinue,
}: {
  /** The items that customers couldn't order. The dialog is open while they are set. */
  menuItems: LoadedMenuOption['menuItems'];
  close: () => void;
  onContinue: () => void;
}) {
  const restaurantId = useRestaurantId();
  const title = t('manage_menu_option.popup.title1');
  const linkedItems = useShownItems(menuItems);
  const isOpen = Boolean(menuItems);

  const count = linkedItems.length;
  const isList = count <= LONGEST_LIST;
  const trackImpression = useEffectEvent(() => {
    if (restaurantId) reqOptsWithLinkedMenuTracker.onImpressPopup(linkedItems, title, restaurantId);
  });
  useEffect(() => {
    if (isOpen) trackImpression();
  }, [isOpen]);
  const trackAndRun = (category: string, next: () => void) => () => {
    if (restaurantId) reqOptsWithLinkedMenuTracker.onClickPopup(category, linkedItems, title, restaurantId);
    next();
  };
  return (
    <ConfirmModal
      isVisible={isOpen}
      cancelText={t('manage_menu_option.popup.cancel')}
      confirmText={t('manage_menu_option.popup.continue')}
      onBackdropPress={close}
      onBackButtonPress={close}
      onCancelPress={trackAndRun('cancelButton', close)}
      onConfirmPress={trackAndRun('proceedButton', onContinue)}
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

const lacksChoice = ({min, values}: MenuOption) => min > 0 && values.some(({outOfStock}) => outOfStock);

/**
 * Returns the options that keep an item from being sold. If all have enough choices left, the server counts each
 * required option with a sold out choice.
 */
function findBlockingOptions(options: MenuOption[]) {
  const unavailable = options.filter(isOptionUnavailable);
  return unavailable.length > 0 ? unavailable : options.filter(lacksChoice);
}

function getTexts(options: MenuOption[]): {title: string; text: string} {
  const property = getOptionNames(options, ',');
  const hasOneOption = options.length === 1;
  const title = t(`manage_menu_option.popup.${hasOneOption ? 'linkedMenu' : 'requiredOptions'}.title`);
  if (options.length > LONGEST_LIST) {
    return {title, text: t('manage_menu_option.popup.requiredOptions.otherSubtitle')};
  }
  if (options.length > 1) return {title, text: t('manage_menu_option.popup.requiredOptions.subTitle', {property})};
  return {title, text: t('manage_menu_option.popup.linkedMenu.onlyOneSubTitle', {property})};
}

/** Explains why customers can't order an item that is switched on: choices of its required options are sold out. */
export function RequiredOptionsPopup({
  options,
  close,
  onContinue,
}: {
  /** All options of the item. The dialog is open while they are set. */
  options?: MenuOption[];
  close: () => void;
  onContinue: () => void;
}) {
  const restaurantId = useRestaurantId();
  const isOpen = Boolean(options);
  const {title, text} = getTexts(findBlockingOptions(useShownItems(options)));

  useEffect(() => {
    if (isOpen && restaurantId) menuWithOptionsSoldOutTracker.onImpressPopup(restaurantId, title);
  }, [isOpen, restaurantId, title]);
  const trackAndRun = (category: string, next: () => void) => () => {
    if (restaurantId) menuWithOptionsSoldOutTracker.onClickPopup(category, restaurantId, title);
    next();
  };
  return (
    <ConfirmModal
      isVisible={isOpen}
      cancelText={t('manage_menu_option.popup.cancel')}
      confirmText={t('manage_menu_option.popup.linkedMenu.manageOption')}
      onBackdropPress={close}
      onBackButtonPress={close}
      onCancelPress={trackAndRun('cancelButton', close)}
      onConfirmPress={trackAndRun('optionOpenButton', onContinue)}
    >
      <Message title={title} text={text} />
    </ConfirmModal>
  );
}

const styles = StyleSheet.create({warning: {gap: Space.S8}});
