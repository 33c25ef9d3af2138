import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

const trackClick = (ec: string, c?: object) => customTrackEvent({ec, ea: EVENT_ACTION.click, el: 'manageMenu', c});

const trackImpression = (c: object) =>
  customTrackEvent({ec: 'manageMenu', ea: EVENT_ACTION.impress, el: 'manageMenu', c});

type Picks = {restaurantId: number; popularPickTotalMenu: number; popularPickPhoto: number};

/** `popularPickPhoto`: how many of the popular items have a photo. */
export const trackPopularMenuImpress = (picks: Picks) => trackImpression({tab: 'menuTab', ...picks});

/** Here, `popularPickPhoto` is the rank of the item among the popular ones. */
export const trackPopularMenuPictureComplete = (picks: Picks & {menuItemId: string}) =>
  trackImpression({toast: 'uploadPopularpickPhoto', toastStatus: 'success', ...picks});

export const trackPopularMenuPictureFailed = (picks: Picks & {menuItemId: string}) =>
  trackImpression({toast: 'uploadPopularpickPhoto', toastStatus: 'failed', ...picks});

export const trackPopularMenuBottomSheet = (restaurantId: number) =>
  trackImpression({layer: 'popularPickButtomSheet', restaurantId});

export const trackMenuPhotoUpload = (upload: {
  restaurantId: number;
  uploadPhotoStatus: 'success' | 'fail';
  menuItemId: string;
  menuPhotoId?: string | number;
}) => trackImpression(upload);

export const trackClickingInManageMenu = ({restaurantId, category}: {restaurantId?: number; category: string}) =>
  trackClick(category, {restaurantId});

export const trackClickingAddPictureInManageMenu = (item: {
  restaurantId: number;
  menuItemId: string;
  hasPhoto: boolean;
}) => trackClick('addMenuPhotoButton', item);

/** Tracks which tab is shown. Also sent if the app itself has opened the tab, and not the user. */
export const trackMenuTab = (ec: 'tabMenu' | 'tabOption') =>
  customTrackEvent({ec, ea: EVENT_ACTION.click, el: 'editMenu'});

export const manageMenuTracker = {
  onEditMenu: (groupId: string, menuItemId: string) => trackClick('editMenuItem', {groupId, menuItemId}),
  onMenuSwitchChange: (menuItemId: string, currentStatus: string) =>
    trackClick('menuSwitchButton', {menuItemId, currentStatus}),
  onEditMenuGroup: () => trackClick('editMenuGroup'),
};
