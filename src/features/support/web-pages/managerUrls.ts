import {buildUrlWithParams, pathPart} from '@/base/url';
import {formatDate} from '@/i18n/dates';
import {currentLocale, i18n} from '@/i18n/i18n';
import {Locale} from '@/i18n/locale';
import {getStoredReportPeriod, getWebReportDate} from '@/shared/reports/getCurrentReportPeriod';
import type {RootState} from '@/store/types';

/** The site where shops manage campaigns and see reports. */
const managerSite = (state: RootState) => state.config.value?.omxConfig.omxManagerUrl;

/** Returns "" without a shop, or if the server has configured no site. */
function shopUrl(state: RootState, shopId: number | undefined, path: string): string {
  const site = managerSite(state);
  return site && shopId ? `${site}/businesses/${shopId}/${path}` : '';
}

const campaignPaths = new Map<unknown, string>([
  ['eligible', 'eligible'],
  ['approved', 'approved'],
  ['pending', 'pending'],
  ['rejected', 'rejected'],
  ['pendingTerms', 'pending-terms'],
]);

type Campaign = {
  /** A key of `campaignPaths`: a list of campaigns. */
  page?: unknown;
  /** Opens one campaign, if there is no `page`. */
  id?: unknown;
};

/** Deep links can contain anything. If the values aren't valid, the eligible campaigns open. */
function getCampaignPath({page, id}: Campaign): string {
  if (page) return campaignPaths.get(page) ?? 'eligible';
  const campaignId = String(id ?? '');
  return /^[\w-]+$/.test(campaignId) ? campaignId : 'eligible';
}

export const campaignUrl = (state: RootState, campaign: Campaign, shopId?: number) =>
  shopUrl(state, shopId, `campaign/${getCampaignPath(campaign)}`);

const metricsPaths = new Map<unknown, string>([
  ['ready-to-pick-up', '/ready-to-pickup'],
  ['cancellation', '/cancellation-detail'],
  ['complaint', '/complain-detail'],
  ['penalty', '/penalty'],
]);

export const metricsUrl = (state: RootState, page: unknown, shopId?: number) =>
  shopUrl(state, shopId, `metrics${metricsPaths.get(page) ?? ''}`);

/** Passes on the app's language even if it is Chinese, unlike `currentLocale()`. */
export function promotionUrl(state: RootState, shopId?: number): string {
  const url = shopUrl(state, shopId, 'promotion');
  return url && buildUrlWithParams(url, {}, i18n.locale);
}

const reportPaths = new Map<unknown, string>([
  ['sale', 'sales'],
  ['menu', 'menus'],
  ['menuItem', 'menus/menu-items'],
  ['promotion', 'promotions'],
  ['menuBundle', 'promotions/MENU_BUNDLE'],
]);

type Report = {
  /** Kind of the report: a key of `reportPaths`, or "campaign". */
  report?: unknown;
  /** Path of the report, instead of the path for its kind. */
  page?: unknown;
  campaignId?: unknown;
};

function getReportPath({report, page, campaignId}: Report) {
  if (page) return page;
  if (report === 'campaign') return `campaigns/${pathPart(campaignId)}`;
  return reportPaths.get(report) ?? 'sales';
}

/** Returns the address of a report, with the period chosen in the app. Without a shop, for all shops. */
export function reportUrl(state: RootState, params: Report, publicShopId?: string): string {
  const site = managerSite(state);
  if (!site) return '';
  const {start, end} = getStoredReportPeriod(getWebReportDate(state.report.value.date));
  const day = (date: Date) => formatDate(date, 'YYYY-MM-DD', Locale.EN);
  return buildUrlWithParams(
    `${site}/report/${getReportPath(params)}`,
    {
      // For a campaign's report, the route params have the dates, and `OMXWebview` adds them.
      ...(params.report !== 'campaign' && {startDate: day(start), endDate: day(end)}),
      businessIds: publicShopId,
    },
    currentLocale(),
  );
}
