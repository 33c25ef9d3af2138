/*
 * Checks the path of an order channel message from its topic and text to the form of a push
 * message, and from there to an order event. The ids come from the topic, and the topic's kind or
 * the field `new` decides whether the message is an alert. Further cases cover topics that don't
 * match, ids that can't be used and text that can't be read.
 */
import {readOrderEvent} from './orderEvent';
import {parseMqttMessage, readMqttMessage} from './parseMqttMessage';
import {MqttTopic} from './topics';

const status = 'omx/business/12/order/345';
/**
 * The ending `/new` makes the topic one for new orders. Without it, the same path carries status
 * changes.
 */
const arrival = `${status}/new`;
const {NewOrder, OrderStatus} = MqttTopic;

it('converts an event into the form of a push message', () => {
  expect(readMqttMessage({topic: status, data: '{}'})).toEqual({
    isAlert: false,
    message: {
      data: {
        orderId: '345',
        businessId: '12',
        orderStatus: 'CREATED',
        customerType: 'DELIVERY',
        autoAcceptType: 'null',
        new: 'false',
        ckStatus: 'false',
        messageId: '',
        govCampaignType: 'null',
      },
      messageId: '',
      mqtt: true,
    },
  });
  // Status number 2 has no name, so the converted data must lack the key altogether instead of
  // holding the text "undefined". The campaign gives no confirmation time, which becomes "0".
  const data = '{"orderStatus":2,"autoAcceptType":"CLIENT","messageId":"m","governmentCampaign":{"type":"KLK"}}';
  const {message} = readMqttMessage({topic: arrival, data}) ?? {};
  expect(message).toMatchObject({
    data: {autoAcceptType: 'CLIENT', messageId: 'm', govCampaignType: 'KLK', govCampaignRestaurantConfirmTime: '0'},
    needLocalNotification: true,
  });
  expect(message?.data).not.toHaveProperty('orderStatus');
});

it.each<[string, string, MqttTopic[] | undefined, boolean | undefined]>([
  [status, '{}', [OrderStatus], false],
  [status, '{"new":true}', [OrderStatus], true],
  [arrival, '{}', [NewOrder], true],
  [arrival, '{}', undefined, true],
  [status, '{}', [NewOrder], undefined],
  [arrival, '{}', [OrderStatus], undefined],
  [`${arrival}/new`, '{}', undefined, undefined],
  [`${status}/NEW`, '{}', undefined, undefined],
  [`eu/${status}`, '{}', undefined, undefined],
  ['omx/business//order/345', '{}', undefined, undefined],
])('whether the message on %s with %s is an alert if the app listens for %s: %s', (topic, data, kinds, isAlert) => {
  // Undefined means that the message was not converted at all, because its topic didn't match or
  // is of a kind not listened for. False means that it was converted but isn't an alert.
  expect(readMqttMessage({topic, data}, kinds)?.isAlert).toBe(isAlert);
});

// `Number` alone would accept "0x10" and "1e3" as 16 and 1000. The last one is 2^53 + 1, which a
// number can't hold exactly: it would become the id of another order.
it.each(['0', '-5', '1.5', '0x10', '1e3', '9007199254740993'])(
  'drops events with the order or business id "%s"',
  number => {
    const data = {orderId: '345', businessId: '12', orderStatus: 'CREATED'};
    expect(readOrderEvent({data: {...data, orderId: number}})).toBeUndefined();
    expect(readOrderEvent({data: {...data, businessId: number}})).toBeUndefined();
    // The unchanged data must give an event. Otherwise the two checks above could pass for a
    // reason other than the id.
    expect(readOrderEvent({data})).toMatchObject({
      orderId: 345,
      businessId: 12,
      acceptedBy: 'staff',
      status: 'CREATED',
    });
  },
);

it('ignores an unreadable message', () => {
  // "yes" isn't a boolean, so reading throws. `parseMqttMessage` has to catch that itself, since
  // its caller gets no result to check.
  expect(() => parseMqttMessage({topic: status, data: '{"new":"yes"}'})).not.toThrow();
});
