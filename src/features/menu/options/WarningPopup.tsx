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

const none: never[] = [];

/** What the dialog is about, also while it fades out. */
function useSubject<Item>(items: Item[] | undefined): Item[] {
  const [subject, setSubject] = useState(items ?? none);
  if (items && items !== subject) setSubject(items);
  return subject;
}

/** Before a choice is switched off without which customers can't order some items any more. */
export function WarningPopup({
  menuItems,
  close,
  onContinue,
}: {
  /** The items. The dialog is open while there are some. */
  menuItems: LoadedMenuOption['menuItems'];
  close: () => void;
  onContinue: () => void;
}) {
  const restaurantId = useRestaurantId();
  const title = t('manage_menu_option.popup.title1');
  const linkedItems = useSubject(menuItems);
  const isOpen = Boolean(menuItems);

  const count = linkedItems.length;
  const isList = count <= LONGEST_LIST;
  const impress = useEffectEvent(() => {
    if (restaurantId) reqOptsWithLinkedMenuTracker.onImpressPopup(linkedItems, title, restaurantId);
  });
  useEffect(() => {
    if (isOpen) impress();
  }, [isOpen]);
  const leave = (category: string, next: () => void) => () => {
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
      onCancelPress={leave('cancelButton', close)}
      onConfirmPress={leave('proceedButton', onContinue)}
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

/** Those that keep an item from being sold. Where each has enough left, the server goes by any choice that ran out. */
function findMissing(options: MenuOption[]) {
  const unavailable = options.filter(isOptionUnavailable);
  return unavailable.length > 0 ? unavailable : options.filter(lacksChoice);
}

function describe(options: MenuOption[]): {title: string; text: string} {
  const property = getOptionNames(options, ',');
  const isOne = options.length === 1;
  const title = t(`manage_menu_option.popup.${isOne ? 'linkedMenu' : 'requiredOptions'}.title`);
  if (options.length > LONGEST_LIST) {
    return {title, text: t('manage_menu_option.popup.requiredOptions.otherSubtitle')};
  }
  if (options.length > 1) return {title, text: t('manage_menu_option.popup.requiredOptions.subTitle', {property})};
  return {title, text: t('manage_menu_option.popup.linkedMenu.onlyOneSubTitle', {property})};
}

/** Why an item can't be ordered though it is switched on: options of which customers must choose ran out. */
export function RequiredOptionsPopup({
  options,
  close,
  onContinue,
}: {
  /** Those of the item. The dialog is open while there are some. */
  options?: MenuOption[];
  close: () => void;
  onContinue: () => void;
}) {
  const restaurantId = useRestaurantId();
  const isOpen = Boolean(options);
  const {title, text} = describe(findMissing(useSubject(options)));

  useEffect(() => {
    if (isOpen && restaurantId) menuWithOptionsSoldOutTracker.onImpressPopup(restaurantId, title);
  }, [isOpen, restaurantId, title]);
  const leave = (category: string, next: () => void) => () => {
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
      onCancelPress={leave('cancelButton', close)}
      onConfirmPress={leave('optionOpenButton', onContinue)}
    >
      <Message title={title} text={text} />
    </ConfirmModal>
  );
}

const styles = StyleSheet.create({warning: {gap: Space.S8}});
