import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import type {MenuOption} from '@/shared/menu/menuRecords';

/** True if the option has fewer available choices than customers must take. Then they can't order any item with it. */
export const isOptionUnavailable = ({min, values}: Pick<MenuOption, 'min' | 'values'>) =>
  values.filter(({outOfStock}) => !outOfStock).length < min;

/** Returns the names as a text: "Size", "Ice" and "Sugar". */
export function getOptionNames(options: Pick<MenuOption, 'name'>[], comma = ', '): string {
  const names = options.map(({name}) => `"${name.primary}"`);
  const last = names.pop() ?? '';
  return names.length > 0 ? `${names.join(comma)} ${t('menuOption.unavailableOption.and')} ${last}` : last;
}

const layer = 'optionDisableMenuPopup';

/** Tracks the warning that an item can't be ordered because its options are sold out. */
export const menuWithOptionsSoldOutTracker = {
  onImpressPopup: (restaurantId: number, popupTitle: string) =>
    customTrackEvent({
      ec: 'manageMenu',
      ea: EVENT_ACTION.impress,
      el: 'manageMenu',
      c: {restaurantId, layer, popupTitle},
    }),
  onClickPopup: (ec: string, restaurantId: number, popupTitle: string) =>
    customTrackEvent({ec, ea: EVENT_ACTION.click, el: 'manageMenu', c: {restaurantId, popupTitle}}),
};

/** Tracks the warning that items can't be ordered once a choice is switched off. */
export const reqOptsWithLinkedMenuTracker = {
  onImpressPopup: (linkedItems: readonly unknown[], popupTitle: string, restaurantId: number) =>
    customTrackEvent({
      ec: 'manageMenu',
      ea: EVENT_ACTION.impress,
      ev: String(linkedItems.length),
      c: {restaurantId, layer, popupTitle},
    }),
  onClickPopup: (ec: string, linkedItems: readonly unknown[], popupTitle: string, restaurantId: number) =>
    customTrackEvent({
      ec,
      ea: EVENT_ACTION.click,
      ev: String(linkedItems.length),
      c: {restaurantId, popupTitle},
    }),
};
