/*
 * Reports what users see and press on the page of a suspended shop, with the label telling a
 * suspension from a debt.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

/**
 * Works in two steps: the first call fixes the event's names, and the function it returns takes
 * the reason when the event happens. The action is a click unless given, and a missing reason
 * becomes an empty string.
 */
const report =
  (category: string, label: 'deliveryDisallowed' | 'overdue', action: 'impress' | 'click' = 'click') =>
  (reason = '') =>
    customTrackEvent({ec: category, ea: EVENT_ACTION[action], el: label, c: {reason}});

/** Analytics events. Their argument is the platform's code for the reason. */
export const disallowedTracker = {
  impressDeliveryDisallowed: report('impressDeliveryDisallowed', 'deliveryDisallowed', 'impress'),
  clickSeeMoreButton: report('deliveryDisallowedSeeMoreButton', 'deliveryDisallowed'),
  clickActionButton: report('deliveryDisallowedActionButton', 'deliveryDisallowed'),
  clickDeliveryDisallowedSupportButton: report('deliveryDisallowedSupportButton', 'deliveryDisallowed'),
  // For shops with a debt.
  impressOverdue: report('impressOverdue', 'overdue', 'impress'),
  clickInvoiceButton: report('overdueInvoiceButton', 'overdue'),
  clickSupportButton: report('overdueContactSupport', 'overdue'),
};
