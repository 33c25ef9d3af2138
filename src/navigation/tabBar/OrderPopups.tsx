/*
 * Draws the dialogs that the order button shows before or instead of the orders. The caller owns
 * their visibility and passes a callback that must hide them. The two dialogs about the region
 * differ only in picture and texts and share one layout, while the one for a removed shop can also
 * start a support chat.
 */
import type {ReactNode} from 'react';
import {ScrollView} from 'react-native';

import {OpenDeliverySoon} from '@/features/popups/OpenDeliverySoon';
import {t} from '@/i18n/i18n';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {useRestaurant} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {Box} from '@/ui/Box';
import {ButtonGroup} from '@/ui/ButtonGroup';
import {Message} from '@/ui/Message';
import {Red, Space} from '@/ui/tokens';

import {DeliveryDisallowedPicture, DeliveryExpansion, PaidPicture} from './pictures';

/** Milliseconds until the chat opens, so that the dialog has closed before. */
const chatDelay = 1000;

/** Tells staff that the platform has removed the shop from the delivery service. */
export function StoreNotDisplayOnRoamlyModal({visible, onClose}: {visible: boolean; onClose: () => void}) {
  // Read at render, so the delayed chat gets the shop as it was at the press, even if another one
  // is chosen during the delay.
  const restaurant = useRestaurant();
  // Closes the dialog first and opens the chat `chatDelay` later. The timer is never cleared, so
  // the chat opens even if this component has gone by then.
  const onLiveChat = () => {
    onClose();
    setTimeout(() => startSalesforceChat({restaurant}), chatDelay);
  };
  return (
    <AppModal isVisible={visible}>
      <Box align="center" mb="S16" gap="S8">
        <DeliveryDisallowedPicture />
        <Message
          title={t('completeInformation.closeByAdminModal.title')}
          text={t('completeInformation.closeByAdminModal.description')}
        />
      </Box>
      <ButtonGroup
        look="brand"
        textLeft={t('completeInformation.closeByAdminModal.button1')}
        textRight={t('completeInformation.closeByAdminModal.button2')}
        onPressLeft={onClose}
        onPressRight={onLiveChat}
        testIDLeft="todayOrder_close_popup"
        testIDRight="todayOrder_open_chat"
      />
    </AppModal>
  );
}

/**
 * A scroll view grows by default to fill its parent. With `flexGrow: 0` it is only as high as its
 * content, and it can still shrink and scroll on a small screen. The dialogs put their button
 * after it, outside the scrolled part, so that the button stays in reach.
 */
const ScrollingContent = ({children}: {children: ReactNode}) => (
  <ScrollView bounces={false} showsVerticalScrollIndicator={false} style={{flexGrow: 0}}>
    {children}
  </ScrollView>
);

/** Tells staff once that customers can now pay by card, before the orders open. */
export const EpaymentPopup = ({isVisible, closePopup}: {isVisible: boolean; closePopup: () => void}) => (
  <AppModal isVisible={isVisible} scrollsInside>
    <ScrollingContent>
      <Box align="center" p="S16">
        <PaidPicture />
        <AppText role="heading" fontWeight="Bold" fontSize="S20" style={{marginTop: Space.S16}}>
          {t('order.e_payment_popup.title1')}
        </AppText>
        <AppText
          fontWeight="Bold"
          fontSize="S18"
          color={Red[600]}
          style={{textDecorationLine: 'underline', marginBottom: Space.S8}}
        >
          {t('order.e_payment_popup.title2')}
        </AppText>
        <AppText>{t('order.e_payment_popup.description')}</AppText>
      </Box>
    </ScrollingContent>
    <AppButton text={t('common.ok')} onPress={closePopup} testID="manageBranch_epaymentPopup" />
  </AppModal>
);

/**
 * The public part of the props: the two exported dialogs pass it on unchanged by spreading it.
 */
type RegionPopupProps = {visible: boolean; closePopup: () => void};
/**
 * Texts arrive already translated and the picture as a finished element, so the layout needs no
 * case for the kind of region.
 */
type RegionLayoutProps = RegionPopupProps & {picture: ReactNode; title: string; description: string; button: string};

/**
 * Both dialogs about the region get the same `testID` on their button, so a test must tell them
 * apart by the title.
 */
const RegionPopup = ({visible, closePopup, picture, title, description, button}: RegionLayoutProps) => (
  <AppModal isVisible={visible} scrollsInside>
    <ScrollingContent>
      <Box align="center" gap="S16" p="S16" pt="S24">
        {picture}
        <Message title={title} text={description} />
      </Box>
    </ScrollingContent>
    <AppButton text={button} onPress={closePopup} style={{margin: Space.S8}} testID="manageBranch_expansionPopup" />
  </AppModal>
);

/** Delivery begins soon in the shop's region. */
export const OpenSoonServiceRegionPopup = (props: RegionPopupProps) => (
  <RegionPopup
    {...props}
    picture={<OpenDeliverySoon />}
    title={t('order.expansion_popup.title')}
    description={t('order.expansion_popup.description')}
    button={t('order.expansion_popup.button')}
  />
);

/** There is no delivery in the shop's region. */
export const OutOfServiceRegionPopup = (props: RegionPopupProps) => (
  <RegionPopup
    {...props}
    picture={<DeliveryExpansion />}
    title={t('order.notExpansion.title')}
    description={t('order.notExpansion.description')}
    button={t('order.notExpansion.button')}
  />
);
