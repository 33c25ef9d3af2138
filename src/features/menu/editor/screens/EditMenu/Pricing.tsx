import {MultiChannelType} from '../../../channels/channelTypes';
import {ChannelPrices} from '../../../channels/components/ChannelPrices';
import {MenuPrice} from '../../../channels/components/MenuPrice';
import {MultiChannelDescriptionModal} from '../../../channels/components/MultiChannelDescriptionModal';
import type {ItemForm, MenuMultiChannelPrice} from '../../state/editMenuPage';
import {useChangeItemForm, useItemFormFields} from '../../useItemForm';

type Props = {
  /** The form as it was filled when the editor opened. */
  openedForm: ItemForm;
  restaurantId: number;
  /** Whether the shop has a point of sale. Such shops have a price for each sales channel. */
  posEnabled: boolean;
};

/** True for the channel of Roamly, the delivery service, if the item is sold there. */
const isOnRoamly = ({type, active}: MenuMultiChannelPrice) => active && type === MultiChannelType.Roamly;

const isNewPrice = (price: string, openedPrice: string | undefined) =>
  Number(price) > 0 && Number(price) !== Number(openedPrice);

/**
 * The prices of the item. Its delivery price must equal its price on the Roamly channel. The form shows one of them,
 * and changes the other one with it.
 */
export function Pricing({openedForm, restaurantId, posEnabled}: Props) {
  const change = useChangeItemForm();
  const {isComboMenu, isBundleMenu, visibleMultiChannelDescriptionModal} = useItemFormFields(
    'isComboMenu',
    'isBundleMenu',
    'visibleMultiChannelDescriptionModal',
  );
  const explain = (isVisible: boolean) => change({visibleMultiChannelDescriptionModal: isVisible});
  return (
    <>
      <MultiChannelDescriptionModal onClose={() => explain(false)} visible={visibleMultiChannelDescriptionModal} />
      {posEnabled && !isComboMenu && !isBundleMenu ? (
        <PriceForEachChannel explain={() => explain(true)} openedForm={openedForm} restaurantId={restaurantId} />
      ) : (
        <ThreePrices explain={() => explain(true)} openedForm={openedForm} />
      )}
    </>
  );
}

type PartProps = Pick<Props, 'openedForm'> & {explain: () => void};

function PriceForEachChannel({explain, openedForm, restaurantId}: PartProps & Pick<Props, 'restaurantId'>) {
  const change = useChangeItemForm();
  const {menuMultiChannelPrices, storeFrontChannelPrice} = useItemFormFields(
    'menuMultiChannelPrices',
    'storeFrontChannelPrice',
  );
  const changePrices = (prices: MenuMultiChannelPrice[]) => {
    const roamlyPrice = prices.find(isOnRoamly)?.currentPrice ?? '';
    const openedRoamlyPrice = openedForm.menuMultiChannelPrices.find(isOnRoamly)?.currentPrice;
    // If the two prices differ on the server, they stay different until staff change the Roamly price.
    const isRoamlyPriceNew = isNewPrice(roamlyPrice, openedRoamlyPrice);
    const onlinePrice = isRoamlyPriceNew ? {value: roamlyPrice} : openedForm.onlinePrice;
    change({menuMultiChannelPrices: prices, onlinePrice});
  };
  return (
    <ChannelPrices
      explain={explain}
      onChange={changePrices}
      onChangeStoreFront={price => change({storeFrontChannelPrice: price, offlinePrice: {value: price.currentPrice}})}
      prices={menuMultiChannelPrices}
      restaurantId={restaurantId}
      storeFront={storeFrontChannelPrice}
      testID="editMenu"
    />
  );
}

function ThreePrices({explain, openedForm}: PartProps) {
  const change = useChangeItemForm();
  const {salesChannelErrorMessage, ...form} = useItemFormFields(
    'salesChannelErrorMessage',
    'deliveryAvailable',
    'onlinePrice',
    'selfPickupAvailable',
    'selfPickupPrice',
    'offlineAvailable',
    'offlinePrice',
  );
  const changePrice = (changed: Partial<ItemForm>) => {
    const onlinePrice = (changed.onlinePrice ?? form.onlinePrice).value;
    const isOnlinePriceNew = isNewPrice(onlinePrice, openedForm.onlinePrice.value);
    // Staff can't edit the prices of sales channels here. Only the Roamly price follows the delivery price.
    const menuMultiChannelPrices = openedForm.menuMultiChannelPrices.map(channel =>
      isOnlinePriceNew && isOnRoamly(channel) ? {...channel, currentPrice: onlinePrice} : channel,
    );
    change({...changed, menuMultiChannelPrices});
  };
  return (
    <MenuPrice
      errorMessage={salesChannelErrorMessage}
      explain={explain}
      form={form}
      onChangePrice={changePrice}
      onToggle={toggled => change({...toggled, salesChannelErrorMessage: undefined})}
      testID="editMenu"
    />
  );
}
