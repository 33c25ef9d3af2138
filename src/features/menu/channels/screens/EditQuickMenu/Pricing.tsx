import type {Ref} from 'react';
import type {TextInput} from 'react-native';

import {useComboPromotionMultichannelEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import {useAppDispatch} from '@/store/hooks';
import {Icon} from '@/ui/Icon';
import {PriceField} from '@/ui/PriceField';
import {Gray} from '@/ui/tokens';
import {Section} from '../../../editor/screens/EditMenu/Section';
import {ChannelPrices} from '../../components/ChannelPrices';
import {MenuPrice} from '../../components/MenuPrice';
import {eventEditQuickMenuPage, type QuickMenuFormItem} from '../../state/editQuickMenuPage';

type Props = {
  item: QuickMenuFormItem;
  onChange: (change: Partial<QuickMenuFormItem>) => void;
  shop: Business;
  /** Only used if there is a single price, like `onSubmitPrice`. */
  priceField: Ref<TextInput>;
  onSubmitPrice: () => void;
};

/**
 * The prices of a quick menu:
 * - With the feature flag: for delivery, self-pickup and dine-in.
 * - Without it, in shops with a point of sale: for the store front and the sales channels.
 * - Without it, in other shops: for delivery only.
 */
export function Pricing({item, onChange, shop, priceField, onSubmitPrice}: Props) {
  const dispatch = useAppDispatch();
  const hasThreePrices = useComboPromotionMultichannelEnabled();
  const testID = `editQuickMenu_${item.id}`;
  const openExplanation = () =>
    void dispatch(eventEditQuickMenuPage.setEditQuickMenuPage({visibleMultiChannelDescriptionModal: true}));

  if (hasThreePrices) {
    const {onlinePrice, offlinePrice} = item;
    return (
      <MenuPrice
        openExplanation={openExplanation}
        form={item}
        onChangePrice={onChange}
        // Clears the error messages, since they depend on the selected ways to sell.
        onToggle={toggled =>
          onChange({...toggled, onlinePrice: {value: onlinePrice.value}, offlinePrice: {value: offlinePrice.value}})
        }
        testID={testID}
      />
    );
  }
  if (shop.posEnabled) {
    const [storeFrontPrice] = item.customMultiChannels;
    return (
      <ChannelPrices
        openExplanation={openExplanation}
        onChange={multiChannels => onChange({multiChannels})}
        onChangeStoreFront={price => onChange({customMultiChannels: [price]})}
        prices={item.multiChannels}
        restaurantId={shop.businessInformation.id}
        storeFront={storeFrontPrice}
        testID={testID}
      />
    );
  }
  return (
    <Section>
      <PriceField
        ref={priceField}
        $errorMessage={item.onlinePrice.errorMessage}
        $label={t('menu.price.online')}
        $startIcon={<Icon name="Baht" width={20} height={20} color={Gray[500]} />}
        $width="50%"
        onChangeText={value => onChange({onlinePrice: {value}})}
        onSubmitEditing={onSubmitPrice}
        returnKeyType="next"
        submitBehavior="submit"
        testID={`${testID}_onlinePrice`}
        value={item.onlinePrice.value}
      />
    </Section>
  );
}
