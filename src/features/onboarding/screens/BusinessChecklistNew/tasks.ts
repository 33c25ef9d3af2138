import {navigate} from '@/base/navigate';
import {openMenu} from '@/shared/menu/openMenu';

import {
  trackChecklistBasicInfo,
  trackChecklistMenuCount,
  trackChecklistMenuPhoto,
  trackChecklistStorePhoto,
} from './checklistTracker';

/** The kinds of tasks, as the server names them. */
export const ChecklistType = {
  BasicInfo: 'BASIC_INFO',
  Menu: 'MENU',
  Photo: 'PHOTO',
  MenuPhoto: 'MENU_PHOTO',
} as const;

const openProfile = () => navigate('myRestaurant');
const openPhotos = () => navigate('restaurantPhoto');

/** For each kind of task: its icon, its analytics event, and the page on which staff do it. */
export const tasks = new Map<unknown, {icon: string; track: (done?: number | null) => void; open: () => void}>([
  [ChecklistType.BasicInfo, {icon: 'ChecklistPhone', track: trackChecklistBasicInfo, open: openProfile}],
  [ChecklistType.Menu, {icon: 'ChecklistMenu', track: trackChecklistMenuCount, open: openMenu}],
  [ChecklistType.Photo, {icon: 'ChecklistRSPhoto', track: trackChecklistStorePhoto, open: openPhotos}],
  [ChecklistType.MenuPhoto, {icon: 'ChecklistMenuPhoto', track: trackChecklistMenuPhoto, open: openMenu}],
]);
