/*
 * Converts the additional items to ticket rows, so that `readWishes` can separate the customer's
 * wishes from the other items. The wishes go to a panel at the top, and the other items follow as
 * rows in the columns of `ItemRow`. The panel also reports its position to the tutorial's state.
 */
import {StyleSheet, View} from 'react-native';
import {useOrderRestaurant} from '@/features/orders/order/useOrderRestaurant';
import {t} from '@/i18n/i18n';
import {formatAmount} from '@/i18n/numbers';
import {readWishes} from '@/shared/orders/customerWishes';
import {useAppDispatch} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import {eventTutorial} from '@/store/state/tutorial';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Green, Radius, Red, Space} from '@/ui/tokens';
import {useOpenOrder} from '../../../useOpenOrder';
import {itemRowStyles} from './ItemRow';

/**
 * The items of the order that aren't on the menu. The customer's wishes about cutlery and condiments are among them,
 * and get icons.
 */
export function OrderAdditionalList() {
  const {additionalItems} = useOpenOrder();
  const isMart = useIsMart(useOrderRestaurant()?.businessInformation.uiMode);
  // `readWishes` takes the rows of a printed ticket, whose prices are texts.
  const printRows = additionalItems.map(({name, note, price}) => ({
    name,
    note: note ?? '',
    price: formatAmount(price),
    groupName: '',
  }));
  // `wantsCondiments` can be undefined, which differs from false: undefined hides the line about
  // condiments, while false shows it as not wanted. The `?? true` below only fills the prop, which
  // isn't read while the line is hidden. In a mart, the panel is left out, but the wishes are
  // still separated, so they don't turn up among the rows either.
  const {dishes: otherItems, wantsCutlery, wantsCondiments, condimentNote} = readWishes(printRows);
  return (
    <>
      {!isMart && (
        <EcoAdditionalItem
          cutlery={wantsCutlery}
          condiment={wantsCondiments ?? true}
          condimentNote={condimentNote}
          showCondiment={wantsCondiments !== undefined}
        />
      )}
      {otherItems.map(({name, price}, index) => (
        <View key={`${index} ${name}`} style={itemRowStyles.row}>
          <View style={itemRowStyles.quantity} />
          <AppText fontWeight="Bold" fontSize="S16" style={itemRowStyles.name}>
            {name}
          </AppText>
          <AppText fontSize="S16" textAlign="right" style={itemRowStyles.price}>
            {price}
          </AppText>
        </View>
      ))}
    </>
  );
}

/**
 * `condiment` and `condimentNote` only matter if `showCondiment` is true. `cutlery` has no such
 * switch, so its line is shown in both cases.
 */
type Wishes = {cutlery: boolean; condiment: boolean; condimentNote?: string; showCondiment: boolean};

/** Not an item, but the panel that says whether the customer wants cutlery and condiments. */
function EcoAdditionalItem({cutlery, condiment, condimentNote, showCondiment}: Wishes) {
  // React Native calls `onLayout` after mounting and again when the layout changes, so the
  // tutorial's state follows if, for example, a note makes the panel taller. The position is
  // relative to the parent view, not to the screen.
  const dispatch = useAppDispatch();
  return (
    <View
      onLayout={({nativeEvent}) => dispatch(eventTutorial.setCutleryCondimentPosition(nativeEvent.layout))}
      style={styles.wishes}
      testID="orderDetail_wishes"
    >
      {showCondiment && (
        <>
          <Wish
            isWanted={condiment}
            icon={condiment ? 'Condiment' : 'CondimentStrike'}
            text={t(condiment ? 'order.includeCondiment' : 'order.notIncludeCondiment')}
          />
          {condiment && condimentNote ? (
            <AppText fontSize="S16" style={styles.note}>
              {condimentNote}
            </AppText>
          ) : null}
        </>
      )}
      <Wish
        isWanted={cutlery}
        icon={cutlery ? 'SpoonFork' : 'SpoonForkStrike'}
        text={t(cutlery ? 'order.includeCutlery' : 'order.notIncludeCutlery')}
      />
    </View>
  );
}

function Wish({isWanted, icon, text}: {isWanted: boolean; icon: string; text: string}) {
  // The colour applies to both icon and text. The caller picks the struck-out icon, so `icon` and
  // `isWanted` have to agree.
  const color = isWanted ? Green[600] : Red[600];
  return (
    <View style={styles.wish}>
      <Icon name={icon} width={24} height={24} color={color} />
      <AppText fontWeight="Bold" fontSize="S16" color={color} style={styles.text}>
        {text}
      </AppText>
    </View>
  );
}

/**
 * The left margin of `note` moves it past the icon, which is 24 wide, so that it reads as a part
 * of the wish above it.
 */
const styles = StyleSheet.create({
  wishes: {
    gap: Space.S8,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S12,
    borderBottomWidth: 1,
    borderBottomColor: Gray[50],
  },
  wish: {flexDirection: 'row', alignItems: 'center', gap: Space.S16},
  text: {flex: 1},
  note: {marginLeft: 40, padding: Space.S8, borderRadius: Radius.R8, backgroundColor: Gray[25]},
});
