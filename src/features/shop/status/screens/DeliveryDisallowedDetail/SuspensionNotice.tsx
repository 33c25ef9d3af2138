/*
 * Shows the reason for a suspension and offers the ways out that come with it. The title and text
 * come from `reason`; the link, the action button and the support button each appear only if their
 * part of it is set. Each press is tracked with the reason's code before it opens something.
 */
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import type {blockingReason} from '@/shared/shop/deliveryDisallowed';
import {StopNotice, SupportButton} from '@/shared/shop/Overdue';
import {startSalesforceChat} from '@/shared/support/supportChat';
import type {Business} from '@/store/business';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {openOutside} from '@/ui/alertIfDeviceFails';
import {Orange} from '@/ui/tokens';
import {disallowedTracker} from './disallowedTracker';

type Props = {business?: Business; reason: ReturnType<typeof blockingReason>};

/** Says why the platform has suspended the shop, with the links and buttons that the server sends for this reason. */
export function SuspensionNotice({business, reason}: Props) {
  // Without a reason, both are undefined, so the notice is drawn with no link or buttons.
  const {linkRef, actionRef} = reason ?? {};
  // Turns null into undefined, because the tracker's default for a missing code applies only to
  // undefined.
  const reasonDetail = reason?.reasonDetail ?? undefined;
  return (
    <>
      <StopNotice title={reason?.detail} body={reason?.action}>
        {linkRef ? (
          <AppText
            role="link"
            color={Orange[600]}
            onPress={() => {
              disallowedTracker.clickSeeMoreButton(reasonDetail);
              // The link opens in the app's own web page screen, whereas `actionRef` goes through
              // `openOutside`.
              navigate('webview', {url: linkRef});
            }}
            testID="deliveryDisallowed_seeMore"
          >
            {t('account.deliveryDisallowed.seeDetail')}
          </AppText>
        ) : null}
      </StopNotice>
      {actionRef ? (
        <AppButton
          text={t('account.deliveryDisallowed.reopen')}
          onPress={() => {
            disallowedTracker.clickActionButton(reasonDetail);
            void openOutside(actionRef);
          }}
          testID="deliveryDisallowed_actionButton"
        />
      ) : null}
      {reason?.isShowContactCenterButton ? (
        <SupportButton
          onPress={() => {
            disallowedTracker.clickDeliveryDisallowedSupportButton(reasonDetail);
            startSalesforceChat({restaurant: business, useCase: 'GENERAL_INQUIRY'});
          }}
          testID="deliveryDisallowed_supportButton"
        />
      ) : null}
    </>
  );
}
