/*
 * Draws the rows for the managed shop, with the subscription banner between title and rows. It
 * gathers the shop, the permissions, the flags and the stored badges first, then turns them into
 * `hidden`, `isNew` and `showReddot` for each row. `SettingList` leaves the hidden rows out, so
 * the array's order is the order on the screen. The handlers come from `useSetting`, which also
 * clears the badges when a row is pressed.
 */
import {useTodaySalesEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {useHasBuiltInPrinter} from '@/shared/printing/receiptSettings';
import {visibleCrmFeature} from '@/shared/reward-cards/visibleCrmFeature';
import {isSpTcTier} from '@/shared/shop/businessTier';
import {useCondimentToggleEnabled} from '@/shared/shop/useCondimentToggleEnabled';
import {useAppSelector} from '@/store/hooks';
import {paysFees} from '@/store/paysFees';
import type {Permission} from '@/store/permission';
import {selectPermissions} from '@/store/permissionSelectors';
import {useRestaurant} from '@/store/useRestaurant';
import {OpenIcon} from './icons';
import {POSSubscriptionBanner} from './POSSubscriptionBanner';
import {SettingList} from './SettingList';
import {useSetting} from './useSetting';

export function RestaurantSetting() {
  const {navigateSetting, hasBasicInfoDot} = useSetting();
  const business = useRestaurant();
  const permissions = useAppSelector(selectPermissions);
  const hasRewardCard = useAppSelector(visibleCrmFeature);
  const hasCondimentToggle = useCondimentToggleEnabled();
  const hasTodaySales = useTodaySalesEnabled();
  const hasBuiltInPrinter = useHasBuiltInPrinter();
  // The two badges work in opposite directions: `displayAddBranchNewBadge` shows its badge while
  // true, `seenCondimentToggle` removes its badge once true. Pressing the row stores the value
  // that ends the badge.
  const {displayAddBranchNewBadge, seenCondimentToggle} = useAppSelector(({storage}) => storage);
  // Rows that pass no condition to `hidden` are shown whatever the permissions are.
  const hasPermission = (code: Permission) => permissions.includes(code);
  // Undefined until a shop is loaded, hence the optional access to `gp` below.
  const gp = business?.businessInformation.grossProfitInformation;
  // All five conditions must hold: the flag, both permissions, an enabled `gp` and an approved
  // menu. The result may be undefined instead of false, which is fine because the row only uses
  // its negation.
  const canSeeTodaySales =
    hasTodaySales &&
    hasPermission('ONLINEORDER_HISTORY') &&
    hasPermission('REPORT_SALES') &&
    gp?.enabled &&
    business?.menuApproved;
  // A shop that already accepts automatically keeps the row whatever its printer or tier, so the
  // setting can still be switched off. Otherwise the device must have a built-in printer and the
  // tier must allow it: with a printer, 'PREMIUM' sees the row and 'STRATEGIC_PARTNER_FRANCHISE'
  // doesn't. The row also requires the permission 'ONLINEORDER_AUTO_ACCEPT'.
  const showsAutoAccept = business?.businessSetting?.autoAccept || (hasBuiltInPrinter && !isSpTcTier(business));

  return (
    <SettingList
      title={t('settings.restaurant.title')}
      settings={[
        {
          name: 'basicInfo',
          icon: 'StoreLine',
          text: t('settings.basicInfo'),
          onPress: navigateSetting.basicInfo,
          showReddot: hasBasicInfoDot,
        },
        {
          name: 'workingHour',
          icon: <OpenIcon />,
          text: t('settings.workingHour'),
          onPress: navigateSetting.workingHour,
        },
        {
          name: 'omxService',
          icon: 'BikeDelivery',
          text: t('settings.service.title'),
          onPress: navigateSetting.omxService,
          hidden: !hasPermission('FINANCE_FINANCE'),
        },
        {
          name: 'addBranch',
          icon: 'AddSquareOutlined',
          text: t('settings.addBranch'),
          onPress: navigateSetting.addBranch,
          isNew: displayAddBranchNewBadge,
        },
        {
          name: 'rewardCard',
          icon: 'Reward',
          text: t('settings.restaurant.rewardcard'),
          onPress: navigateSetting.rewardCard,
          hidden: !hasRewardCard,
        },
        {
          name: 'contract',
          icon: 'Contract',
          text: t('settings.restaurant.contract'),
          onPress: navigateSetting.contract,
          hidden: !hasPermission('CONTRACT_CONTRACT'),
        },
        {name: 'autoCall', icon: 'Call', text: t('settings.restaurant.autocall'), onPress: navigateSetting.autoCall},
        {
          name: 'acceptOrder',
          icon: 'CheckCircleOutline',
          text: t('settings.restaurant.acceptOrderSetting'),
          onPress: navigateSetting.acceptOrder,
          hidden: !hasPermission('ONLINEORDER_AUTO_ACCEPT') || !showsAutoAccept,
        },
        {
          name: 'condimentAndCutlery',
          icon: 'Cutlery',
          text: t('condimentAndCutlery.title'),
          onPress: navigateSetting.condimentAndCutlery,
          hidden: !hasCondimentToggle,
          isNew: !seenCondimentToggle,
        },
        {
          name: 'salesDisplaySetting',
          icon: 'HideDisplay',
          text: t('salesDisplaySetting.title'),
          onPress: navigateSetting.salesDisplaySetting,
          hidden: !canSeeTodaySales,
        },
        {
          name: 'reportEmail',
          icon: 'Report',
          text: t('settings.restaurant.report_email'),
          onPress: navigateSetting.reportEmail,
          hidden: !hasPermission('REPORT_SALES'),
        },
        {
          name: 'bankAccountInfo',
          icon: 'Baht',
          text: t('e_payment.bankAccount.title'),
          onPress: navigateSetting.bankAccountInfo,
          hidden: !hasPermission('FINANCE_FINANCE') || !paysFees(business),
        },
      ]}
    >
      <POSSubscriptionBanner />
    </SettingList>
  );
}
