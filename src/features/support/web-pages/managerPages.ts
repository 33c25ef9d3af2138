import {buildUrlWithParams, pathPart} from '@/base/url';
import {formatDate} from '@/i18n/dates';
import {currentLocale, i18n} from '@/i18n/i18n';
import {Locale} from '@/i18n/locale';
import {periodOf, refreshWebReportDate} from '@/shared/reports/getCurrentReportPeriod';
import type {RootState} from '@/store/types';

const managerSite = (state: RootState) => state.config.value?.omxConfig.omxManagerUrl;

/** A page about a business; "" while there is none, or no site. */
function ofBusiness(state: RootState, shopId: number | undefined, path: string): string {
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

/** A list of campaigns, or without a list the one campaign. Both come from links. */
export function campaignPage(state: RootState, {page, id}: {page?: unknown; id?: unknown}, shopId?: number): string {
  const campaign = /^[\w-]+$/.test(String(id ?? '')) ? id : 'eligible';
  return ofBusiness(state, shopId, `campaign/${page ? (campaignPaths.get(page) ?? 'eligible') : campaign}`);
}

const metricsPaths = new Map<unknown, string>([
  ['ready-to-pick-up', '/ready-to-pickup'],
  ['cancellation', '/cancellation-detail'],
  ['complaint', '/complain-detail'],
  ['penalty', '/penalty'],
]);

export const metricsPage = (state: RootState, page: unknown, shopId?: number) =>
  ofBusiness(state, shopId, `metrics${metricsPaths.get(page) ?? ''}`);

/** Unlike the others it is told every language of the app. */
export function promotionPage(state: RootState, shopId?: number): string {
  const page = ofBusiness(state, shopId, 'promotion');
  return page && buildUrlWithParams(page, {}, i18n.locale);
}

const reportPaths = new Map<unknown, string>([
  ['sale', 'sales'],
  ['menu', 'menus'],
  ['menuItem', 'menus/menu-items'],
  ['promotion', 'promotions'],
  ['menuBundle', 'promotions/MENU_BUNDLE'],
]);

type Report = {report?: unknown; page?: unknown; campaignId?: unknown};

/** A report, by its kind or its own path, for the period that all reports are about. `shopId`: public, without it of all. */
export function reportPage(state: RootState, {report, page, campaignId}: Report, shopId?: string): string {
  const site = managerSite(state);
  if (!site) return '';
  const isCampaign = report === 'campaign';
  const path = page || (isCampaign ? `campaigns/${pathPart(campaignId)}` : (reportPaths.get(report) ?? 'sales'));
  const {start, end} = periodOf(refreshWebReportDate(state.report.value.date));
  const day = (date: Date) => formatDate(date, 'YYYY-MM-DD', Locale.EN);
  return buildUrlWithParams(
    `${site}/report/${path}`,
    {
      // A campaign has days of its own, which the route brings.
      ...(!isCampaign && {startDate: day(start), endDate: day(end)}),
      businessIds: shopId,
    },
    currentLocale(),
  );
}
