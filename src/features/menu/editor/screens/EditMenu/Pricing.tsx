import {MultiChannelDescriptionModal} from '../../../channels/components/MultiChannelDescriptionModal';
import {useChangeItem, useItemFields} from '../../useItemForm';
import {ChannelPrices} from './ChannelPrices';
import {MenuPrice} from './MenuPrice';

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
        <ChannelPrices explain={() => explain(true)} restaurantId={restaurantId} />
      ) : (
        <MenuPrice explain={() => explain(true)} />
      )}
    </>
  );
}
