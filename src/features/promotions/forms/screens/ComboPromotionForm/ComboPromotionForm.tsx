import {type ReactNode, useLayoutEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import type {Screen, ScreenProps} from '@/base/screen';
import {customTrackEvent} from '@/base/tracking';
import {useLoad} from '@/base/useLoad';
import {currentLocale, t} from '@/i18n/i18n';
import {isServerUnavailable} from '@/services/graphql/errors';
import {actionsPartnerMenuList} from '@/shared/menu/operations/partnerMenuList';
import {selectPartnerMenuGroups} from '@/shared/menu/state/partnerMenuList';
import {actionsComboPromotionPage, type ComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import {actionsSmpPromotionForm1} from '@/shared/promotions/state/smpPromotionFormPage';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {actionsAlert} from '@/store/operations/alert';
import {AppText} from '@/ui/AppText';
import {BackArrow} from '@/ui/BackArrow';
import {ErrorText} from '@/ui/ErrorText';
import {FormPage} from '@/ui/FormPage';
import {NoRows} from '@/ui/NoRows';
import {Space} from '@/ui/tokens';

import {chooseComboItem} from '../../chooseComboItem';
import {Redirect} from '../../components/Redirect';
import {AddPartnerItem, MainItem, type Partner, PartnerItem} from './ComboItems';
import {toComboItem} from './comboItem';

type SectionProps = {title: string; hasError: boolean; children: ReactNode};

const Section = ({title, hasError, children}: SectionProps) => (
  <View style={styles.section}>
    <AppText fontSize="S16" fontWeight="Bold" numberOfLines={1}>
      {title}
    </AppText>
    {hasError && <ErrorText>{t('promotion.requiredItem')}</ErrorText>}
    {children}
  </View>
);

const askToRemove = (onRemove: () => void) =>
  actionsAlert.setCustomAlert(t('promotion.removeItem'), '', [
    {text: t('common.cancel')},
    {text: t('promotion.remove'), onPress: onRemove},
  ]);

/** Loads the partner's items on the menu of a shop. `managedId`: undefined while another shop is open in the app. */
function usePartnerItems({partnerId}: Partner, shopId: number | undefined, managedId: number | undefined) {
  const dispatch = useAppDispatch();
  const [load, hasFailed, isLoading] = useLoad(async () => {
    // The store only has partner items of the shop that is open in the app, so they load again when staff return.
    if (!partnerId || !shopId || !managedId) return;
    const [, failure] = await execPromise(dispatch(actionsPartnerMenuList.getPartnerMenuGroup(partnerId, shopId)));
    // The server refuses the request if the menu has no items of the partner. Then staff can add quick menus.
    if (isServerUnavailable(failure)) throw failure;
  }, [partnerId, shopId, managedId]);
  const hasPartnerItems = useAppSelector(selectPartnerMenuGroups(partnerId)).length > 0;
  return {hasPartnerItems, load, hasFailed, isLoading};
}

function Form({partner, navigation}: {partner: Partner} & Pick<ScreenProps, 'navigation'>) {
  const dispatch = useAppDispatch();
  const {menu: mainItem, partnerMenu: partnerItems, error} = useAppSelector(({ui}) => ui.comboPromotionPage);
  // Undefined while staff have another shop than the page's open in the app.
  const managedId = useShopIfManaged()?.id;
  // The combo stays in the shop of its main item.
  const [shopId] = useState(mainItem?.restaurantId ?? managedId);
  const change = (fields: Partial<ComboPromotionPage>) =>
    void dispatch(actionsComboPromotionPage.setComboPromotionPage(fields));

  useLayoutEffect(() => {
    const leave = () => {
      dispatch(actionsComboPromotionPage.resetComboPromotionPage());
      navigate('promotionList');
    };
    const backButton = <BackArrow onPress={leave} />;
    navigation.setOptions({headerLeft: () => backButton});
  }, [dispatch, navigation]);

  const {hasPartnerItems, load, hasFailed, isLoading} = usePartnerItems(partner, shopId, managedId);
  const addPartnerItem = (
    <AddPartnerItem partner={partner} hasPartnerItems={hasPartnerItems} isFirst={partnerItems.length === 0} />
  );

  const removeMainItem = () => dispatch(askToRemove(() => change({menu: undefined})));
  const removePartnerItem = (removedIndex: number) => {
    const others = partnerItems.filter((_, index) => index !== removedIndex);
    dispatch(askToRemove(() => change({partnerMenu: others})));
  };
  const goOn = () => {
    change({error: {errNoMenu: !mainItem, errNoPartnerMenu: partnerItems.length === 0}});
    if (!mainItem || partnerItems.length === 0) return;
    customTrackEvent({ec: `next${partner.partnerName}ProSet`, ea: 'create', el: 'comboPromotion'});
    const combo = toComboItem(mainItem, partnerItems, partner);
    dispatch(actionsSmpPromotionForm1.setSmpPromotionForm1({menu: combo}));
    navigate('selfMenuPromotionForm1');
  };
  return (
    <FormPage button={t('common.next')} onPress={goOn} testID="combo_next">
      <Section title={t('promotion.itemList')} hasError={error.errNoMenu}>
        <MainItem item={mainItem} onRemove={removeMainItem} onSelect={() => shopId && chooseComboItem(shopId)} />
      </Section>
      <Section
        title={t('promotion.selectPartnerItemTitle', {value: partner.keywordItem?.[currentLocale()]})}
        hasError={error.errNoPartnerMenu}
      >
        {partnerItems.map((item, index) => (
          <PartnerItem
            // A combo can contain the same item twice.
            key={index}
            index={index}
            item={item}
            mainItemPickupAvailable={mainItem?.selfPickupAvailable ?? false}
            onRemove={() => removePartnerItem(index)}
          />
        ))}
        {hasPartnerItems ? (
          addPartnerItem
        ) : (
          // Hides the button until the partner's items have loaded. Otherwise staff might add quick menus that the shop
          // already has.
          <NoRows isFetching={isLoading} hasFailed={hasFailed} retry={load}>
            {addPartnerItem}
          </NoRows>
        )}
      </Section>
    </FormPage>
  );
}

/** Lets staff combine an item of the shop with items of a partner brand. */
const ComboPromotionForm: Screen = ({navigation}) => {
  const partner = useAppSelector(({ui}) => ui.comboPromotionPage.partnerConfig);
  // A deep link has no partner. The form then closes, even if another form sets a partner later.
  const [hadPartner] = useState(partner !== undefined);
  return partner && hadPartner ? <Form partner={partner} navigation={navigation} /> : <Redirect to="promotionList" />;
};

const styles = StyleSheet.create({section: {gap: Space.S12}});

export default ComboPromotionForm;
