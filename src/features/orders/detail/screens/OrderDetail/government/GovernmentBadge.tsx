/*
 * Shows how far the payment of a campaign order has come. A chain of early returns picks the
 * display: nothing without a campaign type, a plain panel for an order that `isCooking` rejects,
 * and otherwise one of three cards with a coloured status bar. The shop's confirmation is tested
 * before the customer's, so the furthest step wins. The feature flag leaves this choice alone and
 * only changes the order number, the wallet button and a button's colour.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {useGovernmentCampaignEnabled} from '@/config/flags';
import {callCustomer} from '@/features/orders/order/customerCall';
import {t} from '@/i18n/i18n';
import {isCooking} from '@/shared/orders/orderEnd';
import {GovernmentCampaignType} from '@/shared/orders/orderKinds';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Blue, Gray, Green, Orange, Radius, Red, Space, Yellow} from '@/ui/tokens';
import {CampaignLogo} from '../../../pictures/CampaignLogo';
import {useOpenOrder} from '../../../useOpenOrder';
import {onOpenTungNgern} from './tungNgern';

/** Names the government campaign that pays a part of the order, and says what the payment waits for. */
export function GovernmentBadge() {
  const {governmentCampaign: campaign, orderStatus, orderId, customer} = useOpenOrder();
  const isNewDesign = useGovernmentCampaignEnabled();
  if (!campaign?.campaignType) return null;

  // YCYD is the only type tested, so an order with any other campaign type gets the KLK name.
  const isYcyd = campaign.campaignType === GovernmentCampaignType.YCYD;
  const logo = <CampaignLogo isYcyd={isYcyd} />;
  const name = t(isYcyd ? 'order.governmentCampaign.ycyd' : 'order.governmentCampaign.klk');
  // Each state has its own title above the same campaign name. States that show a button in this
  // place don't call this function.
  const renderTitle = (title: string) => (
    <>
      <AppText fontWeight="Bold" fontSize="S16" textAlign="right">
        {title}
      </AppText>
      <AppText fontWeight="Medium" color={Gray[550]} textAlign="right">
        {name}
      </AppText>
    </>
  );
  // `||` also replaces an empty id, which `??` would keep. Without an id, the bar shows "-" in the
  // new design and "ID -" in the old one.
  const orderNumber = isNewDesign ? orderId || '-' : `ID ${orderId || '-'}`;

  // This comes before the checks of the payment, so such an order offers no button to call the
  // customer or open the wallet, even if a confirmation is missing.
  if (!isCooking(orderStatus)) {
    return (
      <View style={[styles.panel, styles.alone]} testID="governmentBadge">
        {logo}
        <View style={styles.content}>{renderTitle(t('order.governmentCampaign.title'))}</View>
      </View>
    );
  }
  // The customer has paid, and the shop has accepted the payment in its wallet app, Tung Ngern.
  if (campaign.restaurantConfirmTime) {
    // An order with both confirm times ends here. If the check for the customer's time came first,
    // the card would stay red after the shop has confirmed.
    return (
      <BadgeWithStatusBar
        orderId={orderNumber}
        image={logo}
        statusColor={Green[600]}
        text={t('order.governmentCampaign.orderConfirm')}
        content={renderTitle(t('order.governmentCampaign.title'))}
      />
    );
  }
  // The customer has paid. Now the shop has to accept the payment in Tung Ngern.
  if (campaign.customerConfirmTime) {
    // Only the new design shows this button. The old one tells staff in words to open the app.
    const walletButton = (
      <AppButton text={t('order.governmentCampaign.confirmInTungNgern')} onPress={onOpenTungNgern} />
    );
    return (
      <BadgeWithStatusBar
        orderId={orderNumber}
        image={logo}
        statusColor={Red[600]}
        text={t('order.governmentCampaign.acceptPayment')}
        content={isNewDesign ? walletButton : renderTitle(t('order.governmentCampaign.openTungNgern'))}
      />
    );
  }
  // The customer still has to pay.
  return (
    <BadgeWithStatusBar
      orderId={orderNumber}
      image={logo}
      statusColor={Yellow[600]}
      text={t('order.governmentCampaign.watingPayment')}
      content={
        <AppButton
          startIcon={<Icon name="Call" color={Gray.white} />}
          text={t('order.governmentCampaign.customerContact')}
          onPress={() => callCustomer({url: `tel:${customer?.phoneNumber ?? ''}`})}
          style={{backgroundColor: isNewDesign ? Orange[600] : Blue[600]}}
        />
      }
    />
  );
}

type CardProps = {orderId: string; image: ReactNode; content: ReactNode; statusColor: string; text: string};

/**
 * The card has the same `testID` as the plain panel above, so a test finds the badge in either
 * form.
 */
const BadgeWithStatusBar = ({orderId, image, content, statusColor, text}: CardProps) => (
  <View style={styles.card} testID="governmentBadge">
    <View style={[styles.bar, {backgroundColor: statusColor}]}>
      <AppText color={Gray.white}>{orderId}</AppText>
      <AppText fontWeight="Medium" fontSize="S16" color={Gray.white} style={styles.status}>
        {text}
      </AppText>
    </View>
    <View style={styles.panel}>
      {image}
      <View style={styles.content}>{content}</View>
    </View>
  </View>
);

/**
 * `panel` has no margins or corners of its own, since inside a card the card sets them and clips
 * its children with `overflow`. Without a card, `alone` adds them.
 */
const styles = StyleSheet.create({
  card: {marginHorizontal: Space.S16, marginTop: Space.S8, borderRadius: Radius.R8, overflow: 'hidden'},
  alone: {marginHorizontal: Space.S16, marginTop: Space.S8, borderRadius: Radius.R8},
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: Space.S8,
    paddingHorizontal: Space.S12,
    paddingVertical: Space.S6,
  },
  status: {marginLeft: 'auto'},
  panel: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    padding: Space.S12,
    backgroundColor: Blue[100],
  },
  content: {flex: 1, alignItems: 'flex-end'},
});
