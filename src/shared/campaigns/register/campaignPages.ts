import {navigate} from '@/base/navigate';
import {buildUrlWithParams, pathPart} from '@/base/url';
import {dateLib, formatDate} from '@/i18n/dates';
import {currentLocale} from '@/i18n/i18n';
import {Locale} from '@/i18n/locale';
import type {ParentCampaignFragment} from '@/services/graphql/types.generated';
import {getStore} from '@/store/current';

/** Opens a page of the platform's website for merchants. Does nothing until the configuration is loaded. */
function openMerchantPage(getUrl: (site: string) => string) {
  const site = getStore().getState().config.value?.omxConfig.omxManagerUrl;
  if (site) navigate('omxWebview', {url: getUrl(site), headerRightShown: true, forceBack: true});
}

export const openCampaignTerms = (businessId: number, campaignId: string) =>
  openMerchantPage(
    site => `${site}/businesses/${businessId}/campaign/${pathPart(campaignId)}/terms?fromAnnouncement=1`,
  );

/** Always in English, since Thai dates have other years. */
const toIsoDay = (time: Parameters<typeof formatDate>[0]) => formatDate(time, 'YYYY-MM-DD', Locale.EN);

/** Shows the sales since the campaign's start, or of the last 30 days if the start is unknown. */
export function openCampaignSales(businessId: number, campaignId: string, campaign?: ParentCampaignFragment) {
  const start = campaign?.campaignStartTime;
  const query = {
    businessId,
    startDate: toIsoDay(start ? dateLib.unix(start) : dateLib().subtract(30, 'day')),
    endDate: toIsoDay(dateLib()),
    source: 'register_campaign_button',
    sourceScreen: 'campaign_detail',
  };
  openMerchantPage(site =>
    buildUrlWithParams(`${site}/report/campaigns/${pathPart(campaignId)}`, query, currentLocale()),
  );
}
