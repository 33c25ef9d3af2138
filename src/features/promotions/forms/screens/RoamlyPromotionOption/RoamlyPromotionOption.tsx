/*
 * Lists the choices of a promotion under the headings of their groups, each with its prices and a
 * switch between sold out and available. The groups come from the `promotion` state, which this
 * page reads but doesn't load. A switch dispatches an update with the ids of the business, the
 * promotion and the choice. The rows keep no copy of the status, so they show a new one only after
 * the state has changed. Without the permission or a promotion id, staff are redirected instead.
 */
import {StyleSheet, View} from 'react-native';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {isThaiLocale, t} from '@/i18n/i18n';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {RoamlyPromotionOptions} from '@/shared/promotions/state/promotion';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {CustomSwitch} from '@/ui/CustomSwitch';
import {PermissionGuard} from '@/ui/PermissionGuard';
import {SectionList} from '@/ui/SectionList';
import {Column, Gray, Orange, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';

import {Prices} from '../../../list/components/Prices';
import {Redirect} from '../../components/Redirect';

type Group = RoamlyPromotionOptions[number];
type ChoiceProps = {choice: Group['choices'][number]; promotionId: string; businessId?: string};

/**
 * Doesn't fall back to the other language. The result can be null, so the switch turns it into
 * undefined for its label.
 */
const inLanguage = ({thai, english}: Group['name']) => (isThaiLocale() ? thai : english);

function Choice({choice, promotionId, businessId}: ChoiceProps) {
  const dispatch = useAppDispatch();
  const {id: choiceId, name, outOfStock} = choice;
  // The new status is the opposite of the one in this render: a sold-out choice sends `outOfStock:
  // false`. The callback returns the result of `dispatch`, so that the hook can tell when the
  // update has ended and `isChanging` can turn false.
  const [toggle, isChanging] = useOneAtATime(() =>
    dispatch(
      actionsPromotion.qxPromotionOptionUpdateStatusOutOfStock({
        businessId,
        promotionId,
        choiceId,
        outOfStock: !outOfStock,
      }),
    ),
  );
  return (
    <View style={styles.choice}>
      <View style={styles.texts}>
        <AppText color={Gray[550]} fontSize="S16" numberOfLines={2} testID={`optionValueTitle_${name.primary}`}>
          {inLanguage(name)}
        </AppText>
        <Prices
          deliveryOriginalPrice={choice.additionalPrice}
          selfPickup={{fullPrice: choice.selfPickupPrice}}
          pageName="option"
        />
      </View>
      <View style={styles.status}>
        <AppText color={Orange[600]} testID={`optionValueStatus_${name.primary}`}>
          {t(outOfStock ? 'menu.status.SUSPENDED' : 'menu.status.AVAILABLE')}
        </AppText>
        <CustomSwitch
          accessibilityLabel={inLanguage(name) ?? undefined}
          isBusy={isChanging}
          onValueChange={() => toggle()}
          testID={`optionValueToggleStatus_${name.primary}`}
          value={!outOfStock}
        />
      </View>
    </View>
  );
}

/**
 * Rendered only with a promotion id that isn't empty, so the rows can send it without a check.
 */
function Options({promotionId}: {promotionId: string}) {
  const businessId = useRestaurant()?.businessInformation.publicId;
  // The promotion's detail page, which opens this page, loads the choices.
  const isFetching = useAppSelector(({promotion}) => promotion.isFetching);
  // These groups aren't looked up by `promotionId`, which is only sent with an update. The state
  // must therefore already hold, or be fetching, the choices of this same promotion.
  const options = useAppSelector(({promotion}) => promotion.roamlyPromotionOptions);
  // Keep this return below the hooks, since React needs the same hooks in the same order on each
  // render.
  if (isFetching) return <WaitingPage />;
  return (
    <CustomSafeAreaView style={styles.page}>
      <SectionList
        contentContainerStyle={Column.List}
        keyExtractor={({id}) => id}
        renderItem={({item}) => <Choice {...{promotionId, businessId}} choice={item} />}
        renderSectionHeader={({section: {title}}) => (
          <AppText fontSize="S16" fontWeight="Bold" role="heading" style={styles.title} testID={`optionTitle_${title}`}>
            {title}
          </AppText>
        )}
        sections={options.map(({name, choices}) => ({title: inLanguage(name), data: choices}))}
        showsVerticalScrollIndicator={false}
        stickySectionHeadersEnabled={false}
      />
    </CustomSafeAreaView>
  );
}

/** Lets staff mark the choices of a promotion on the delivery service as sold out or available. */
const RoamlyPromotionOption: Screen<{promotionId?: string}> = ({route: {params}}) => (
  <PermissionGuard scope="PROMOTION_UPDATE_STATUS" refusal={<Redirect to="noPermissionScreen" />}>
    {params.promotionId ? <Options promotionId={params.promotionId} /> : <Redirect to="promotionList" />}
  </PermissionGuard>
);

/**
 * In `title`, `paddingBottom` overrides `padding` for the lower edge only. In `choice`, `texts`
 * takes the width that `status` leaves free, so a long name wraps and doesn't push the switch off
 * the row.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  title: {padding: Space.S16, paddingBottom: Space.S8},
  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S16,
    marginHorizontal: Space.S16,
    paddingVertical: Space.S12,
    borderBottomWidth: 1,
    borderColor: Gray[100],
  },
  texts: {flex: 1, gap: Space.S4},
  status: {alignItems: 'flex-end', gap: Space.S4},
});

export default RoamlyPromotionOption;
