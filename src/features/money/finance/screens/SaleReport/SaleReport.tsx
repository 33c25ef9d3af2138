import {useEffect, useLayoutEffect} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import type {Screen, ScreenProps} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {AppIcon} from '@/ui/AppIcon';
import {Icon} from '@/ui/Icon';
import {Gray, Space} from '@/ui/tokens';
import {useReportOffer} from './useReportOffer';

/** `OMXWebview` adds these parameters to the address of the web page. */
type Params = {
  /** The address of the chosen report. Only the web page reads it: the app always opens `omxSaleReportUrl`. */
  url?: string;
  /** Public ids of the shops in the report. By default the screen's shop. An empty list means all shops. */
  businessIds?: string[];
  showCampaignReportBottomSheet?: boolean;
  startDate?: string;
  endDate?: string;
};

const ReportSetting = () => (
  <AppIcon
    accessibilityLabel={t('reportEmail.title')}
    icon={<Icon color={Gray[700]} name="Setting" />}
    onPress={() => navigate('reportEmail')}
    style={{padding: Space.S12}}
    testID="saleReport_setting"
  />
);

/** Puts the settings button into the header, where the web page may have replaced it by a button of its own. */
const showSettingsButton = (navigation: ScreenProps['navigation']) =>
  navigation.setOptions({headerRight: () => <ReportSetting />});

/** The platform's web page with the sales report. Also offers to send reports regularly, by messenger and email. */
const SaleReport: Screen<Params | undefined> = ({navigation}) => {
  const dispatch = useAppDispatch();
  const url = useAppSelector(({config}) => config.value?.omxConfig.omxSaleReportUrl) ?? '';
  useLayoutEffect(() => showSettingsButton(navigation), [navigation]);
  useEffect(() => {
    fireAndForget(dispatch(actionsStorage.set('pressReportIcon', true)));
  }, [dispatch]);
  const offerSheets = useReportOffer(navigation, () => showSettingsButton(navigation));

  return (
    <>
      <OMXWebview headerRight testID="saleReport" url={url} />
      {offerSheets}
    </>
  );
};

export default SaleReport;
