import {type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {CustomerType} from '@/features/orders/order/components/CustomerType';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import {businessSelectors} from '@/store/businessSelectors';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Megaphone} from '@/ui/Megaphone';
import {memo} from '@/ui/memo';
import {ToolTip} from '@/ui/ToolTip';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';

import {isShowAdsBadge, isUnreadCancellation, type ListedEntry} from '../listedEntry';
import {RenderPaymentMethod} from './RenderPaymentMethod';
import {selectable} from './selectable';

type Props = {
  item: ListedEntry;
  index: number;
  onClick: (entry: ListedEntry, index: number) => void;
  renderStatus: (entry: ListedEntry) => ReactNode;
  /** Returns the time to show in the row, or 0 for no time. */
  getDisplayTime: (entry: ListedEntry) => number;
  showArrowIcon?: boolean;
  /** Marks orders that customers have placed after an advertisement. */
  showAds?: boolean;
  /** Lets browsers select the order's number, time and amount, for the accounts. */
  isSelectable?: boolean;
};

/** The row of a single order, in spite of its name. All order lists outside the inbox have such rows. */
export const OrderItems = memo(function OrderItems({
  item,
  index,
  onClick,
  renderStatus,
  getDisplayTime,
  showArrowIcon = false,
  showAds = false,
  isSelectable = false,
}: Props) {
  const isChain = useAppSelector(businessSelectors.isChain);
  const {foodOrder: order} = item;
  if (!order) return null;
  const branch = isChain ? order.business?.branch?.primary : '';
  // Not the whole row: if the mouse moves a little during a press on such a text, the browser selects the text, and the
  // press does nothing.
  const textStyle = isSelectable && selectable;
  return (
    <TouchableOpacity onPress={() => onClick(item, index)} style={styles.row} testID={`orderItem_${order.id}`}>
      <View style={styles.left}>
        <View style={styles.line}>
          {isUnreadCancellation(order) && <UnreadBanner />}
          <AppText fontWeight="Bold" fontSize="S16" numberOfLines={1} style={styles.shrinks}>
            {order.customer?.name}
          </AppText>
        </View>
        <View style={styles.line}>
          <View style={textStyle}>
            <OrderLastId type={order.customerType} lastId={getShortOrderNumber(order.orderId, order.id)} />
          </View>
          {branch ? (
            <AppText numberOfLines={1} style={[styles.shrinks, styles.branch]}>
              {`(${branch})`}
            </AppText>
          ) : null}
        </View>
        <View style={textStyle}>
          <AppText color={Gray[500]}>{formatDate(getDisplayTime(item), 'DD MMM YYYY H:mm')}</AppText>
        </View>
      </View>
      <View style={styles.right}>
        <View style={textStyle}>{renderStatus(item)}</View>
        <RenderPaymentMethod item={item} />
        {showAds && isShowAdsBadge({order}) && <AdsBadge isExplained={item.isShowTooltip ?? false} />}
      </View>
      {showArrowIcon && <Icon name="RightArrow" width={18} height={18} color={Gray[700]} />}
    </TouchableOpacity>
  );
});

const UnreadBanner = () => (
  <View style={styles.unread}>
    <AppText fontSize="S12" color={Gray.white}>
      {t('order_history.unread')}
    </AppText>
  </View>
);

/** The short order number, such as "#5034", with the customer type, such as delivery. */
const OrderLastId = ({type, lastId}: {type?: string | null; lastId: string}) => (
  <View style={styles.number}>
    <CustomerType type={type && Object.hasOwn(CUSTOMER_TYPE, type) ? type : CUSTOMER_TYPE.DELIVERY} />
    <AppText textAlign="right" style={styles.shrinks}>{`#${lastId}`}</AppText>
  </View>
);

/** `isExplained`: a tooltip says what the badge means. The list sets this for a single row. */
const AdsBadge = ({isExplained}: {isExplained: boolean}) => (
  <View style={styles.right}>
    <View style={styles.line}>
      <Megaphone color={Orange[600]} />
      <AppText color={Orange[600]}>{t('adsBadge.ad')}</AppText>
    </View>
    <ToolTip
      visible={isExplained}
      triangleAlign="flex-end"
      description={t('adsBadge.orderWithAds')}
      containerStyles={styles.tooltip}
    />
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Gray[150],
    backgroundColor: Gray.white,
  },
  left: {flex: 1, alignItems: 'flex-start', gap: Space.S2},
  right: {alignItems: 'flex-end'},
  line: {flexDirection: 'row', alignItems: 'center', gap: Space.S4, maxWidth: '100%'},
  shrinks: {flexShrink: 1},
  branch: {fontStyle: 'italic'},
  unread: {paddingHorizontal: Space.S8, borderRadius: Radius.R16, backgroundColor: Orange[600]},
  number: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Space.S4,
    minWidth: 60,
    maxWidth: 100,
    paddingLeft: Space.S4,
    paddingRight: Space.S8,
    borderTopRightRadius: Radius.R16,
    borderBottomRightRadius: Radius.R16,
    backgroundColor: Gray[50],
  },
  // Takes up space below the badge. As an overlay, it would cover the order.
  tooltip: {position: 'relative', alignSelf: 'auto', width: 160},
});
