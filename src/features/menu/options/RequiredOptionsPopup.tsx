import {useEffect} from 'react';

import {t} from '@/i18n/i18n';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {useRestaurantId} from '@/store/useRestaurant';
import {ConfirmModal} from '@/ui/ConfirmModal';
import {Message} from '@/ui/Message';

import {MAX_LISTED, useLastItems} from './popupItems';
import {getOptionNames, isOptionUnavailable, menuWithOptionsSoldOutTracker} from './requiredOptions';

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
