/*
 * Shows one of two banners: a campaign notice, whose HTML and dates come from remote config, or
 * else the ads manager banner. A hook makes the choice on each render from a flag, the shop's
 * settings and the current day. Links in the campaign HTML open in the app's web view screen.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {useGovernmentCampaignEnabled} from '@/config/flags';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {dateLib} from '@/i18n/dates';
import {currentLocale} from '@/i18n/i18n';
import {useRestaurant} from '@/store/useRestaurant';
import {HtmlDocument} from '@/ui/HtmlDocument';
import {Blue, FontSize, FontWeight, Radius, Space} from '@/ui/tokens';
import {AdsManagerBanner} from './AdsManagerBanner';

const openPage = (url: string) => navigate('omxWebview', {url, headerRightShown: false});

/** True between the two dates of the banner. Not for shops that are invited to sign up for the campaign. */
function useGovernmentCampaignInformationBannerVisible(): boolean {
  const isEnabled = useGovernmentCampaignEnabled();
  const settings = useRestaurant()?.businessSetting?.governmentCampaignSettings;
  const {startDate, endDate} = useRemoteConfigValue('orderHistoryGovernmentCampaignBanner');
  // A missing start or end hides the campaign, so its period has to be complete. The hooks above
  // run before this return, which keeps their order the same in each render.
  if (!isEnabled || settings?.isSignupBannerEnabled || !startDate || !endDate) return false;
  // Whole days are compared and both ends count: with 1 May and 3 May, the banner shows from the
  // start of the 1st to the end of the 3rd.
  return dateLib().isBetween(startDate, endDate, 'day', '[]');
}

const body = FontSize.S16;
const htmlStyles = {body, p: body, a: {...body, ...FontWeight.Medium, textDecorationLine: 'underline'}} as const;

function GovernmentCampaignInformationBanner() {
  const {html} = useRemoteConfigValue('orderHistoryGovernmentCampaignBanner');
  return (
    <View style={styles.campaign} testID="orderHistory_campaign">
      <HtmlDocument source={{html: html[currentLocale()]}} onOpenLink={openPage} tagsStyles={htmlStyles} />
    </View>
  );
}

/** The news about the government's campaign or, at other times, the shop's credit for advertisements. */
export const Banner = () =>
  useGovernmentCampaignInformationBannerVisible() ? <GovernmentCampaignInformationBanner /> : <AdsManagerBanner />;

const styles = StyleSheet.create({
  campaign: {paddingHorizontal: Space.S12, borderRadius: Radius.R8, backgroundColor: Blue[10]},
});
