import type {Screen} from '@/base/screen';
import {pathPart} from '@/base/url';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppSelector} from '@/store/hooks';

/** The page on which a shop runs its advertisements: of the shop that the route names, else of the chosen branch. */
const AdManager: Screen<{restaurantPublicId?: unknown} | undefined> = ({route: {params}}) => {
  const site = useAppSelector(({config}) => config.value?.omxConfig.adManagerUrl);
  const branchId = useAppSelector(({branch}) => branch.publicId);
  return <OMXWebview url={site ? site + pathPart(params?.restaurantPublicId || branchId) : ''} />;
};

export default AdManager;
