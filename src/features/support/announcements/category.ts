/*
 * Gives the announcement categories their icons, colors and translated names.
 */
import {t} from '@/i18n/i18n';
import type {IconName} from '@/ui/icons/drawings';
import {Blue, Green, Orange, Yellow} from '@/ui/tokens';

/**
 * The values are also the ends of the translation keys: SELLER is looked up as
 * `announcement.SELLER`.
 */
export const Category = {
  UNSPECIFIED: 'UNSPECIFIED',
  CAMPAIGN_PROMOTION: 'CAMPAIGN_PROMOTION',
  SELLER: 'SELLER',
  EDUCATIONAL: 'EDUCATIONAL',
} as const;

/**
 * Takes any text or none as the key, so a category from the server needs no check first. An
 * unknown one gives undefined.
 */
export const categoryIcons = new Map<string | null | undefined, {name: IconName; color: string}>([
  [Category.UNSPECIFIED, {name: 'Notification', color: Blue[600]}],
  [Category.CAMPAIGN_PROMOTION, {name: 'CampaignIcon', color: Orange[600]}],
  [Category.SELLER, {name: 'StoreLine', color: Green[600]}],
  [Category.EDUCATIONAL, {name: 'SparkleStar', color: Yellow[700]}],
]);

/** For a category that the app doesn't know, returns the server's name. */
export const categoryName = (category: string | null | undefined) =>
  category ? t(`announcement.${category}`, {defaultValue: category}) : '';
