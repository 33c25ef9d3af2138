import {flagsOn} from '@/testing/session';
import {MultiChannelType} from '../../channelTypes';
import type {MultiChannel} from '../../state/multiChannel';
import {findFaults, mapAddQuickMenus, toFormItem} from './quickMenu';

const roamly = {id: '9', name: 'Roamly', type: MultiChannelType.Roamly} as MultiChannel;
const blank = toFormItem({id: '8101', partnerId: '81', name: {primary: 'ชา'}}, [roamly]);
const field = (value: string) => ({value});
const inChannels = (delivery: string, storeFront: string) => ({
  ...blank,
  multiChannels: blank.multiChannels.map(price => ({...price, currentPrice: delivery})),
  customMultiChannels: blank.customMultiChannels.map(price => ({...price, currentPrice: storeFront})),
});
const inWays = {...blank, onlinePrice: field('30'), offlinePrice: field('25')};

afterEach(() => flagsOn.clear());

test.each([
  ['on its channels', false, inChannels('30', '25.5'), {price: 30, offlinePrice: 25.5}, {price: 30, active: true}],
  ['in three ways', true, inWays, {price: 30, selfPickupPrice: 30, offlinePrice: 25}, {price: 30, active: true}],
  ['only there', true, {...inWays, deliveryAvailable: false, offlineAvailable: true}, {}, {price: 30, active: false}],
])('a shop with channels of its own sells %s', (_, hasWays, item, menu, channel) => {
  if (hasWays) flagsOn.add('combo-promotion-multichannel-price');
  const page = {quickMenuItems: [item], menuGroupIds: {value: ['5']}, visibleMultiChannelDescriptionModal: false};
  expect(findFaults(page, true)).toBeUndefined();
  expect(mapAddQuickMenus(page, 1001, true)).toMatchObject([{menu, channels: [{id: '9', ...channel}]}]);
});

test.each([
  ['no price', '', '25'],
  ['a lone point', '30', '.'],
  ['nothing to pay', '30', '0'],
])('%s is refused', (_, delivery, storeFront) => {
  const quickMenuItems = [inChannels(delivery, storeFront)];
  const page = {quickMenuItems, menuGroupIds: {value: ['5']}, visibleMultiChannelDescriptionModal: false};
  const [item] = findFaults(page, true)?.quickMenuItems ?? [];
  const marks = [item?.multiChannels[0]?.errorMessage, item?.customMultiChannels[0]?.errorMessage];
  expect(marks.map(Boolean)).toEqual([delivery !== '30', storeFront !== '25']);
});
