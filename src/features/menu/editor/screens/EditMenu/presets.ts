/*
 * Searches the first partner menu for quick menus whose keyword contains the typed text, skips
 * those already on the menu, and tracks an impression on each call that finds some.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import type {PartnerItem} from '@/shared/menu/state/partnerMenu';
import type {AppThunk} from '@/store/types';

const signs = /[ @"\\!#$%^&*()_+\-=[\]{};':|,.<>/?~]/g;

/** The quick menus that fit what is typed, without those that the menu has. */
export const findPresets =
  (text: string): AppThunk<PartnerItem[]> =>
  (_dispatch, getState) => {
    // The length counts after signs are removed: "a-b" becomes "ab" and finds nothing.
    const word = text.replace(signs, '').toLowerCase();
    if (word.length < 3) return [];
    const {partnerMenu, menu, ui} = getState();
    const taken = new Set(menu.value.items.map(({partnerMenuItemId}) => partnerMenuItemId));
    const presets = partnerMenu.value[0]?.menus ?? [];
    const found = presets.filter(
      ({id, menuItem, menuKeyword}) => !menuItem && !taken.has(id) && menuKeyword?.includes(word),
    );
    if (found.length > 0) {
      // The event reports the name in the form, not `text`.
      const presetCokeKeyword = ui.editMenuPage.primaryName.value;
      const c = {presetCokeKeyword, noOfpresetCoke: found.length, presetCokeShow: found.map(({name}) => name.primary)};
      customTrackEvent({ec: 'presetCokeSection', ea: EVENT_ACTION.impress, c});
    }
    return found;
  };
