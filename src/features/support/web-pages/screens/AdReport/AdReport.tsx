/*
 * Shows the configured report site for the current shop, or passes an empty address while no site
 * is configured.
 */
import type {Screen} from '@/base/screen';
import {pathPart} from '@/base/url';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useRestaurantPublicId} from '@/store/currentReaders';
import {useAppSelector} from '@/store/hooks';

/** The results of the shop's advertisements. */
const AdReport: Screen = () => {
  // `pathPart` adds no slash, so the configured address must end with its own.
  const site = useAppSelector(({config}) => config.value?.omxConfig.advertisementReportUrl);
  const id = useRestaurantPublicId();
  return <OMXWebview url={site ? site + pathPart(id) : ''} />;
};

export default AdReport;
