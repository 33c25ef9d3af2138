import {ChannelPrices} from '../../../channels/components/ChannelPrices';
import {MenuPrice} from '../../../channels/components/MenuPrice';
import {MultiChannelDescriptionModal} from '../../../channels/components/MultiChannelDescriptionModal';
import {useChangeItem, useItemFields} from '../../useItemForm';

type Props = {
  restaurantId: number;
  /** Shops with the point-of-sale product have sales channels of their own. */
  posEnabled: boolean;
};

/** On which sales channels the item is sold, and at what price. */
export function Pricing({restaurantId, posEnabled}: Props) {
  const change = useChangeItem();
  const {isComboMenu, isBundleMenu, visibleMultiChannelDescriptionModal} = useItemFields(
    'isComboMenu',
    'isBundleMenu',
    'visibleMultiChannelDescriptionModal',
  );
  const explain = (isVisible: boolean) => change({visibleMultiChannelDescriptionModal: isVisible});
  return (
    <>
      <MultiChannelDescriptionModal onClose={() => explain(false)} visible={visibleMultiChannelDescriptionModal} />
      {posEnabled && !isComboMenu && !isBundleMenu ? (
        <OnOwnChannels explain={() => explain(true)} restaurantId={restaurantId} />
      ) : (
        <InThreeWays explain={() => explain(true)} />
      )}
    </>
  );
}

function OnOwnChannels({explain, restaurantId}: {explain: () => void; restaurantId: number}) {
  const change = useChangeItem();
  const {menuMultiChannelPrices, storeFrontChannelPrice} = useItemFields(
    'menuMultiChannelPrices',
    'storeFrontChannelPrice',
  );
  return (
    <ChannelPrices
      explain={explain}
      onChange={prices => change({menuMultiChannelPrices: prices})}
      onChangeStoreFront={price => change({storeFrontChannelPrice: price, offlinePrice: {value: price.currentPrice}})}
      prices={menuMultiChannelPrices}
      restaurantId={restaurantId}
      storeFront={storeFrontChannelPrice}
      testID="editMenu"
    />
  );
}

function InThreeWays({explain}: {explain: () => void}) {
  const change = useChangeItem();
  const {salesChannelErrorMessage, ...form} = useItemFields(
    'salesChannelErrorMessage',
    'deliveryAvailable',
    'onlinePrice',
    'selfPickupAvailable',
    'selfPickupPrice',
    'offlineAvailable',
    'offlinePrice',
  );
  return (
    <MenuPrice
      errorMessage={salesChannelErrorMessage}
      explain={explain}
      form={form}
      onChangePrice={change}
      onToggle={toggled => change({...toggled, salesChannelErrorMessage: undefined})}
      testID="editMenu"
    />
  );
}
