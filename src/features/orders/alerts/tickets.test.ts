/*
 * Checks that the second ticket of a campaign order follows the first one. Each case accepts an
 * order of shop 2002, records a first ticket or not, and passes the shop's confirmation to
 * `handleTicketEvent`.
 */
import {store} from '@/app/store';
import * as flags from '@/config/flags';
import {papers, plugged, sunmiPrinter} from '@/device/printers/index.memory';
import {stored} from '@/device/storage/index.memory';
import {knownOrder} from '@/shared/orders/knownOrders';
import {recordPrintedOrder} from '@/shared/printing/printedOrders';
import {eventPrinter} from '@/shared/printing/state/printer';
import {actionsBranch} from '@/store/operations/branch';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {accept, customerOrders} from '../../../../backend/world/orders';
import {handleTicketEvent} from './tickets';

runBackend();

it.each([
  [true, 1, undefined],
  [false, 0, 'unseen'],
])(
  'the second ticket of a campaign’s order is only printed where the first one was (%s)',
  async (isOut, count, verdict) => {
    // Papers and storage outlive a case, so a record left by the first case could make the second
    // one print.
    papers.length = 0;
    stored.clear();
    await startOverAt(backend, {email: 'chain@example.com'});
    // The device manages 2001, not the order's shop 2002, so the record of a first ticket has to
    // decide. With it one paper comes out. Without it none does, and the verdict is "unseen".
    store.dispatch(actionsBranch.update({id: 2001, name: '', publicId: ''}));
    plugged.sunmi = sunmiPrinter();
    store.dispatch(eventPrinter.setSunmiPrinterState(true));
    jest.spyOn(flags, 'getIsGovernmentCampaignEnabled').mockReturnValue(true);
    const {id: orderId} = customerOrders(backend.world, {businessId: 2002});
    accept(backend.world, orderId, null);
    if (isOut) await recordPrintedOrder(orderId);
    const event = {orderId, businessId: 2002, messageId: '', status: 'IN_PROGRESS', road: 'channel'} as const;
    await handleTicketEvent({...event, acceptedBy: 'staff', isCampaignConfirmed: true});
    expect([papers.length, knownOrder(orderId).verdict]).toEqual([count, verdict]);
  },
);
