import {ActivityIndicator, useWindowDimensions} from 'react-native';

import {t} from '@/i18n/i18n';
import {askToEndForcedStatus, askToEndHoliday} from '@/shared/shop/askToEndStatus';
import {CLOSE_COLOR, DeliveryStatusType, useDeliveryStatus} from '@/shared/shop/deliveryStatus';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {hasPermissionByNamespaceId} from '@/store/permissionSelectors';
import {AppButton} from '@/ui/AppButton';
import {Icon} from '@/ui/Icon';
import {FontSize, Gray, Green} from '@/ui/tokens';
import {actionClickQuickShopClose, impressQuickShopCloseLayer} from './quickSwitchTracker';
import {useChosenBranch} from './useChosenBranch';

type Props = {
  /** True beside the branch selector, where the button is large. False in the screen's header. */
  isChain: boolean;
  /** Opens the sheet of periods. */
  onPress: () => void;
};

/** Says whether the chosen branch takes new orders. A press opens or closes the branch. */
export function ShopCloseOpenSwitch({isChain: isLarge, onPress}: Props) {
  const dispatch = useAppDispatch();
  const {width} = useWindowDimensions();
  const business = useChosenBranch();
  const status = useDeliveryStatus(business);
  const hasPermission = useAppSelector(state =>
    hasPermissionByNamespaceId(state, 'BIZINFO_MANAGE_DELIVERY_STATUS', state.branch.namespaceId ?? ''),
  );
  const isChanging = useAppSelector(({restaurant}) => restaurant.changing.includes(business?.id ?? 0));
  if (!business) return null;
  const isOpen = Boolean(business.deliveryStatus?.allowedToPlaceOrder);

  const change = () => {
    actionClickQuickShopClose('changeOperateButton');
    if (status === DeliveryStatusType.ForceClose || status === DeliveryStatusType.ForceOpen) {
      // The tracked names have the state after the change, such as "Open" for a closed shop.
      const next = status === DeliveryStatusType.ForceClose ? 'Open' : 'Close';
      dispatch(
        askToEndForcedStatus(business, {
          shown: () => impressQuickShopCloseLayer(`cancelTemp${next}`),
          back: () => actionClickQuickShopClose(`temp${next}CancelButton`),
          confirm: () => actionClickQuickShopClose(`temp${next}ConfirmButton`),
        }),
      );
    } else if (status === DeliveryStatusType.Holiday || status === DeliveryStatusType.HolidayForever) {
      dispatch(
        askToEndHoliday(business, {
          shown: () => impressQuickShopCloseLayer('cancelHolidayClose'),
          back: () => actionClickQuickShopClose('holidayCloseBackButton'),
          confirm: () => actionClickQuickShopClose('holidayCloseConfirmButton'),
        }),
      );
    } else {
      onPress();
    }
  };

  const iconSize = isLarge ? 24 : 18;
  // On narrow screens, the header needs the space for its title.
  const hasIcon = hasPermission && (isLarge || width >= 360);
  const icon = isChanging ? (
    <ActivityIndicator color={Gray.white} size={iconSize} />
  ) : (
    hasIcon && <Icon name="Pencil" width={iconSize} height={iconSize} color={Gray.white} />
  );
  return (
    <AppButton
      size={isLarge ? 'large' : 'small'}
      text={t(isOpen ? 'workingHour.quickClose.shopOpened' : 'workingHour.quickClose.shopClosed')}
      // The header doesn't grow with the text size.
      maxFontSizeMultiplier={isLarge ? undefined : 1.3}
      textStyle={isLarge ? FontSize.S16 : FontSize.S14}
      accessibilityLabel={isChanging ? t('common.saving.text') : undefined}
      endIcon={icon}
      activeOpacity={hasPermission ? undefined : 1}
      onPress={hasPermission && !isChanging ? change : undefined}
      style={{backgroundColor: isOpen ? Green[600] : CLOSE_COLOR}}
      testID="orderList_shopCloseOpen"
    />
  );
}
