/*
 * Checks which texts of the order channel `readOrderStatusMessage` turns into a message and which
 * it refuses. Accepted texts are compared with the result for an empty message, so each row names
 * just the fields that differ from it.
 */
import {readOrderStatusMessage} from './orderStatusMessage';

/**
 * The result for `{}`: enums fall back to their first name and ids to the text "0".
 * `governmentCampaign` has no default, so it is absent here.
 */
const nothing = {
  orderStatus: 'CREATED',
  customerType: 'DELIVERY',
  autoAcceptType: 'UNSPECIFIED',
  new: false,
  cloudKitchenStatus: false,
  messageId: '',
  id: '0',
  businessId: '0',
};

it.each<[string, object]>([
  ['{}', {}],
  ['{"orderStatus":"ORDER_STATUS_CANCELED_VENDOR"}', {orderStatus: 'CANCELED_VENDOR'}],
  ['{"order_status":"CANCELED_VENDOR"}', {orderStatus: 'CANCELED_VENDOR'}],
  ['{"orderStatus":9,"customerType":3}', {orderStatus: 'CANCELED_VENDOR', customerType: 'DINE_IN'}],
  ['{"orderStatus":22}', {orderStatus: 'WAITING_FOR_CANCEL'}],
  ['{"orderStatus":"ORDER_STATUS_SOMETHING_NEW"}', {}],
  ['{"orderStatus":2,"autoAcceptType":7}', {orderStatus: undefined, autoAcceptType: undefined}],
  ['{"new":true,"messageId":null,"later":{"new":"true"}}', {new: true}],
  ['{"id":"9223372036854775807","businessId":12}', {id: '9223372036854775807', businessId: '12'}],
  ['{"governmentCampaign":{}}', {governmentCampaign: {type: 'UNSPECIFIED', restaurantConfirmTime: '0'}}],
  [
    '{"government_campaign":{"type":"GOVERNMENT_CAMPAIGN_TYPE_YCYD","restaurant_confirm_time":1700000000000}}',
    {governmentCampaign: {type: 'YCYD', restaurantConfirmTime: '1700000000000'}},
  ],
])('reads %s', (text, fields) => {
  // A field that a row sets to undefined replaces the default. Number 2 is a gap among the order
  // statuses, so CREATED would be a wrong result there.
  expect(readOrderStatusMessage(text)).toEqual({...nothing, ...fields});
});

it.each([
  '',
  'new',
  'null',
  '[]',
  '{"new":"true"}',
  '{"messageId":5}',
  '{"orderStatus":1.5}',
  '{"orderStatus":"9"}',
  '{"id":"12a"}',
  '{"id":"9223372036854775808"}',
  '{"governmentCampaign":[]}',
])('refuses %s', text => {
  // The pattern covers both ways to fail: text that isn't JSON, and JSON of the wrong shape, such
  // as an id of 2^63, one above the largest signed 64-bit number.
  expect(() => readOrderStatusMessage(text)).toThrow(/JSON|expected|failed/);
});
