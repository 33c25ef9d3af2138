import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import type {PartnerItem} from '@/shared/menu/state/partnerMenu';
import type {AppThunk} from '@/store/types';

const specialCharacters = /[ @"\\!#$%^&*()_+\-=[\]{};':|,.<>/?~]/g;

/** Returns the quick menus that match the typed text and aren't on the menu yet. */
export const findQuickMenus =
  (text: string): AppThunk<PartnerItem[]> =>
  (_dispatch, getState) => {
    const searchText = text.replace(specialCharacters, '').toLowerCase();
    if (searchText.length < 3) return [];
    const {partnerMenu, menu, ui} = getState();
    const idsOnMenu = new Set(menu.value.items.map(({partnerMenuItemId}) => partnerMenuItemId));
    const quickMenus = partnerMenu.value[0]?.menus ?? [];
    // `menuItem`: the shop's item from this quick menu, unless it was added later.
    const isOnMenu = ({id, menuItem}: PartnerItem) => menuItem || idsOnMenu.has(id);
    const found = quickMenus.filter(quickMenu => !isOnMenu(quickMenu) && quickMenu.menuKeyword?.includes(searchText));
    if (found.length > 0) {
      // This event calls quick menus "presetCoke".
      const presetCokeKeyword = ui.editMenuPage.primaryName.value;
      const c = {presetCokeKeyword, noOfpresetCoke: found.length, presetCokeShow: found.map(({name}) => name.primary)};
      customTrackEvent({ec: 'presetCokeSection', ea: EVENT_ACTION.impress, c});
    }
    return found;
  };
