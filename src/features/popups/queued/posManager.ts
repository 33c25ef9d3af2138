import {MIXONI_MANAGER_APP_URL} from '@/base/constants/addresses';
import {getCurrentRoute, goBack} from '@/base/navigate';
import {getStore} from '@/store/current';
import {actionsPopup} from '@/store/operations/popup';
import {openOutside} from '@/ui/alertIfDeviceFails';

/** The page of the menu in the Kelvra manager app, for the shop being managed. */
function kelvraLink() {
  const {config, restaurant} = getStore().getState();
  const app = config.value?.omxConfig?.kelvraPosManagerUrl;
  const publicId = encodeURIComponent(restaurant.value?.businessInformation?.publicId ?? '');
  return app && `${app}?appPageName=MenuPage&appKvPublicId=${publicId}`;
}

/** Leaves the menu's screen as well, where there is nothing to manage. */
export function onClose() {
  if (getCurrentRoute() === 'manageMenu') goBack();
  getStore().dispatch(actionsPopup.closePopupFromAction());
}

function leaveFor(app?: string) {
  onClose();
  if (app) void openOutside(app);
}

export const openKelvraPosManager = () => leaveFor(kelvraLink());
export const launchMixoni = () => leaveFor(MIXONI_MANAGER_APP_URL);
