/*
 * Checks how form items become the input for creating menus, and which prices are marked as
 * faulty. Items are built with the real `toFormItem` and then given prices, so the form,
 * `findFaults` and `mapAddQuickMenus` are tested together.
 */
import {flagsOn} from '@/testing/session';
import {MultiChannelType} from '../../channelTypes';
import type {MultiChannel} from '../../state/multiChannel';
import {mapAddQuickMenus, toFormItem} from './quickMenu';
import {findFaults} from './quickMenuFaults';

const roamly = {id: '9', name: 'Roamly', type: MultiChannelType.Roamly} as MultiChannel;
const blank = toFormItem({id: '8101', partnerId: '81', name: {primary: 'ชา'}}, [roamly]);
const field = (value: string) => ({value});
/**
 * Gives every channel the same delivery price, and the store front its own.
 */
const withChannelPrices = (delivery: string, storeFront: string) => ({
  ...blank,
  multiChannels: blank.multiChannels.map(price => ({...price, currentPrice: delivery})),
  customMultiChannels: blank.customMultiChannels.map(price => ({...price, currentPrice: storeFront})),
});
const withThreePrices = {...blank, onlinePrice: field('30'), offlinePrice: field('25')};

// The flags are shared between tests, so one left on would change the following cases.
afterEach(() => flagsOn.clear());

// Typed text must come out as numbers: '25.5' becomes 25.5. With three prices, the online price
// '30' serves both delivery and self-pickup. An item sold only for dine-in keeps its channel
// price, but is inactive there.
test.each([
  [
    'with a price for each channel',
    false,
    withChannelPrices('30', '25.5'),
    {price: 30, offlinePrice: 25.5},
    {price: 30, active: true},
  ],
  [
    'with prices for delivery, self-pickup and dine-in',
    true,
    withThreePrices,
    {price: 30, selfPickupPrice: 30, offlinePrice: 25},
    {price: 30, active: true},
  ],
  [
    'that is only sold for dine-in',
    true,
    {...withThreePrices, deliveryAvailable: false, offlineAvailable: true},
    {},
    {price: 30, active: false},
  ],
])('a shop with its own sales channels sends an item %s', (_, hasThreePrices, item, menu, channel) => {
  if (hasThreePrices) flagsOn.add('combo-promotion-multichannel-price');
  const page = {quickMenuItems: [item], menuGroupIds: {value: ['5']}, visibleMultiChannelDescriptionModal: false};
  expect(findFaults(page, true)).toBeUndefined();
  // `toMatchObject` ignores extra fields, so the empty `menu` in the last case checks nothing
  // about the prices.
  expect(mapAddQuickMenus(page, 1001, true)).toMatchObject([{menu, channels: [{id: '9', ...channel}]}]);
});

test.each([
  ['no price', '', '25'],
  ['a lone point', '30', '.'],
  ['a price of 0', '30', '0'],
])('findFaults marks %s', (_, delivery, storeFront) => {
  const quickMenuItems = [withChannelPrices(delivery, storeFront)];
  const page = {quickMenuItems, menuGroupIds: {value: ['5']}, visibleMultiChannelDescriptionModal: false};
  const [item] = findFaults(page, true)?.quickMenuItems ?? [];
  const marks = [item?.multiChannels[0]?.errorMessage, item?.customMultiChannels[0]?.errorMessage];
  // Only the faulty price may be marked: '' and '25' give [true, false], '30' and '.' give [false,
  // true].
  expect(marks.map(Boolean)).toEqual([delivery !== '30', storeFront !== '25']);
});
