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
  const closeExplanation = () => change({visibleMultiChannelDescriptionModal: false});
  const openExplanation = () => change({visibleMultiChannelDescriptionModal: true});
  // Combos and bundles have no price per sales channel.
  const hasChannelPrices = posEnabled && !isComboMenu && !isBundleMenu;
  return (
    <>
      <MultiChannelDescriptionModal onClose={closeExplanation} visible={visibleMultiChannelDescriptionModal} />
      {hasChannelPrices ? (
        <PriceForEachChannel openExplanation={openExplanation} openedForm={openedForm} restaurantId={restaurantId} />
      ) : (
        <ThreePrices openExplanation={openExplanation} openedForm={openedForm} />
      )}
    </>
  );
}

type PartProps = Pick<Props, 'openedForm'> & {openExplanation: () => void};

function PriceForEachChannel({openExplanation, openedForm, restaurantId}: PartProps & Pick<Props, 'restaurantId'>) {
  const change = useChangeItemForm();
  const {menuMultiChannelPrices, storeFrontChannelPrice} = useItemFormFields(
    'menuMultiChannelPrices',
    'storeFrontChannelPrice',
  );
  return (
    <ChannelPrices
      openExplanation={openExplanation}
      onChange={prices => change({menuMultiChannelPrices: prices, onlinePrice: followRoamlyPrice(prices, openedForm)})}
      onChangeStoreFront={price => change({storeFrontChannelPrice: price, offlinePrice: {value: price.currentPrice}})}
      prices={menuMultiChannelPrices}
      restaurantId={restaurantId}
      storeFront={storeFrontChannelPrice}
      testID="editMenu"
    />
  );
}

function ThreePrices({openExplanation, openedForm}: PartProps) {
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
    const {value} = changed.onlinePrice ?? form.onlinePrice;
    change({...changed, menuMultiChannelPrices: followDeliveryPrice(value, openedForm)});
  };
  return (
    <MenuPrice
      errorMessage={salesChannelErrorMessage}
      openExplanation={openExplanation}
      form={form}
      onChangePrice={changePrice}
      onToggle={toggled => change({...toggled, salesChannelErrorMessage: undefined})}
      testID="editMenu"
    />
  );
}

// The price that the form doesn't show follows the other one only to a new, valid price. Otherwise it is as when the
// editor opened: if the two differ on the server, they stay different until staff change the price in the form.

const isNewPrice = (price: string, openedPrice: string | undefined) =>
  Number(price) > 0 && Number(price) !== Number(openedPrice);

/** True for the channel of Roamly, the delivery service, if the item is sold there. */
const isOnRoamly = ({type, active}: MenuMultiChannelPrice) => active && type === MultiChannelType.Roamly;

/** Returns the delivery price that goes with these prices of the sales channels. */
function followRoamlyPrice(prices: MenuMultiChannelPrice[], openedForm: ItemForm): ItemForm['onlinePrice'] {
  const roamlyPrice = prices.find(isOnRoamly)?.currentPrice ?? '';
  const openedRoamlyPrice = openedForm.menuMultiChannelPrices.find(isOnRoamly)?.currentPrice;
  return isNewPrice(roamlyPrice, openedRoamlyPrice) ? {value: roamlyPrice} : openedForm.onlinePrice;
}

/** Returns the prices of the sales channels that go with this delivery price. Only the Roamly price can change. */
function followDeliveryPrice(deliveryPrice: string, openedForm: ItemForm): MenuMultiChannelPrice[] {
  const openedPrices = openedForm.menuMultiChannelPrices;
  if (!isNewPrice(deliveryPrice, openedForm.onlinePrice.value)) return openedPrices;
  return openedPrices.map(channel => (isOnRoamly(channel) ? {...channel, currentPrice: deliveryPrice} : channel));
}
