import type {Screen} from '@/base/screen';
import {pathPart} from '@/base/url';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useRestaurantPublicId} from '@/store/currentReaders';
import {useAppSelector} from '@/store/hooks';

/** The page where a shop manages its advertisements. `restaurantPublicId`: by default the shop of the screen. */
const AdManager: Screen<{restaurantPublicId?: unknown} | undefined> = ({route: {params}}) => {
  const site = useAppSelector(({config}) => config.value?.omxConfig.adManagerUrl);
  const shopId = useRestaurantPublicId();
  return <OMXWebview url={site ? site + pathPart(params?.restaurantPublicId || shopId) : ''} />;
};

export default AdManager;
