import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useFirstUrl} from '@/shared/web-page/useFirstUrl';
import {useAppSelector} from '@/store/hooks';

/** The platform's web page with the growth missions. Keeps the shop with which it was opened. */
export default function GrowthMission() {
  const url = useAppSelector(({config, restaurant}) => {
    const site = config.value?.omxConfig.omxManagerUrl;
    const id = restaurant.value?.id;
    return site && id ? `${site}/businesses/${id}/growth-mission` : '';
  });
  return <OMXWebview testID="webview_growthMission" url={useFirstUrl(url)} />;
}
