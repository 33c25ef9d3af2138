import {MIXONI_MANAGER_APP_URL} from '@/base/constants/addresses';
import {getCurrentRoute, goBack} from '@/base/navigate';
import {getStore} from '@/store/current';
import {actionsPopup} from '@/store/operations/popup';
import {openOutside} from '@/ui/alertIfDeviceFails';

/** Returns the link to the managed shop's menu in the Kelvra manager app. */
function getKelvraLink() {
  const {config, restaurant} = getStore().getState();
  const appLink = config.value?.omxConfig?.kelvraPosManagerUrl;
  const publicId = encodeURIComponent(restaurant.value?.businessInformation?.publicId ?? '');
  return appLink && `${appLink}?appPageName=MenuPage&appKvPublicId=${publicId}`;
}

/** Also closes the app's own menu page if it is behind the popup: this shop can't edit anything there. */
export function closePopupAndMenuPage() {
  if (getCurrentRoute() === 'manageMenu') goBack();
  getStore().dispatch(actionsPopup.closePopupFromAction());
}

function openApp(link?: string) {
  closePopupAndMenuPage();
  if (link) void openOutside(link);
}

export const openKelvraManager = () => openApp(getKelvraLink());
export const openMixoniManager = () => openApp(MIXONI_MANAGER_APP_URL);
