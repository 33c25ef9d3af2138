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

/** With more items or options than this, a dialog only shows their number, or a general text. */
const MAX_LISTED = 5;

const noItems: never[] = [];

/** Keeps the items of a dialog when they become undefined, since the dialog still shows them while it fades out. */
function useLastItems<Item>(items: Item[] | undefined): Item[] {
  const [lastItems, setLastItems] = useState(items ?? noItems);
  if (items && items !== lastItems) setLastItems(items);
  return lastItems;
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
  const linkedItems = useLastItems(menuItems);
  const isOpen = Boolean(menuItems);

  const count = linkedItems.length;
  const isList = count <= MAX_LISTED;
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

const isRequiredWithSoldOutChoice = ({min, values}: MenuOption) => min > 0 && values.some(({outOfStock}) => outOfStock);

/**
 * Returns the options that keep an item from being sold: the options with too few choices left. The server may block an
 * item although every option has enough choices. Then returns the required options with any sold out choice.
 */
function findBlockingOptions(options: MenuOption[]) {
  const unavailable = options.filter(isOptionUnavailable);
  return unavailable.length > 0 ? unavailable : options.filter(isRequiredWithSoldOutChoice);
}

function explain(options: MenuOption[]): string {
  if (options.length > MAX_LISTED) return t('manage_menu_option.popup.requiredOptions.otherSubtitle');
  const property = getOptionNames(options, ',');
  if (options.length > 1) return t('manage_menu_option.popup.requiredOptions.subTitle', {property});
  return t('manage_menu_option.popup.linkedMenu.onlyOneSubTitle', {property});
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
  const blockingOptions = findBlockingOptions(useLastItems(options));
  const textKey = blockingOptions.length === 1 ? 'linkedMenu' : 'requiredOptions';
  const title = t(`manage_menu_option.popup.${textKey}.title`);

  useEffect(() => {
    if (isOpen && restaurantId) menuWithOptionsSoldOutTracker.onImpressPopup(restaurantId, title);
  }, [isOpen, restaurantId, title]);
  const trackClick = (button: string) => {
    if (restaurantId) menuWithOptionsSoldOutTracker.onClickPopup(button, restaurantId, title);
  };
  const cancel = () => {
    trackClick('cancelButton');
    close();
  };
  const showOptions = () => {
    trackClick('optionOpenButton');
    onContinue();
  };
  return (
    <ConfirmModal
      isVisible={isOpen}
      cancelText={t('manage_menu_option.popup.cancel')}
      confirmText={t('manage_menu_option.popup.linkedMenu.manageOption')}
      onBackdropPress={close}
      onBackButtonPress={close}
      onCancelPress={cancel}
      onConfirmPress={showOptions}
    >
      <Message title={title} text={explain(blockingOptions)} />
    </ConfirmModal>
  );
}

const styles = StyleSheet.create({warning: {gap: Space.S8}});
