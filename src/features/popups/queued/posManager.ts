import {MIXONI_MANAGER_APP_URL} from '@/base/constants/addresses';
import {getCurrentRoute, goBack} from '@/base/navigate';
import {getStore} from '@/store/current';
import {actionsPopup} from '@/store/operations/popup';
import {openOutside} from '@/ui/alertIfDeviceFails';

/** The page of the menu in the Kelvra manager app, for the shop being managed. */
function getKelvraLink() {
  const {config, restaurant} = getStore().getState();
  const app = config.value?.omxConfig?.kelvraPosManagerUrl;
  const publicId = encodeURIComponent(restaurant.value?.businessInformation?.publicId ?? '');
  return app && `${app}?appPageName=MenuPage&appKvPublicId=${publicId}`;
}

/** Leaves the menu's screen as well, where there is nothing to manage. */
export function closePopup() {
  if (getCurrentRoute() === 'manageMenu') goBack();
  getStore().dispatch(actionsPopup.closePopupFromAction());
}

function openApp(app?: string) {
  closePopup();
  if (app) void openOutside(app);
}

export const openKelvraPosManager = () => openApp(getKelvraLink());
export const launchMixoni = () => openApp(MIXONI_MANAGER_APP_URL);
