import type {PartnerItem} from '@/shared/menu/state/partnerMenu';
import type {AppThunk} from '@/store/types';

const signs = /[ @"\\!#$%^&*()_+\-=[\]{};':|,.<>/?~]/g;

/** The ready-made items of a partner brand that fit what is typed, without those that the menu has. */
export const findPresets =
  (text: string): AppThunk<PartnerItem[]> =>
  (_dispatch, getState) => {
    const word = text.replace(signs, '').toLowerCase();
    if (word.length < 3) return [];
    const {partnerMenu, menu} = getState();
    const taken = new Set(menu.value.items.map(({partnerMenuItemId}) => partnerMenuItemId));
    const presets = partnerMenu.value[0]?.menus ?? [];
    return presets.filter(({id, menuItem, menuKeyword}) => !menuItem && !taken.has(id) && menuKeyword?.includes(word));
  };
