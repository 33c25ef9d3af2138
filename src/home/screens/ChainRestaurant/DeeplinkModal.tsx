import {NavigationContext} from '@react-navigation/native';
import {FlatList, Image, StyleSheet, useWindowDimensions, View} from 'react-native';

import {useFrontRouteKey} from '@/base/useFrontRouteKey';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {RightArrow} from '@/ui/RightArrow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';
import {useIsPageInFront} from '@/ui/useIsPageInFront';

/**
 * Asks staff for which branch they have opened a deep link. Then `navigation/links/intake.ts` opens the link's page.
 * The dialog only shows above the list of branches, and above the page that was in front when the dialog opened. It
 * must not cover other pages, such as an order.
 */
export function DeeplinkModal() {
  const isListInFront = useIsPageInFront();
  const frontRouteKey = useFrontRouteKey();
  const {visible, pageKey} = useAppSelector(state => state.deeplink);
  return (
    // A dialog hides while its page is behind another one. Without a navigation context, this dialog belongs to no
    // page, so it can show above any page.
    <NavigationContext value={undefined}>
      <Chooser isVisible={visible && (isListInFront || pageKey === frontRouteKey)} />
    </NavigationContext>
  );
}

function Chooser({isVisible}: {isVisible: boolean}) {
  const dispatch = useAppDispatch();
  const businesses = useAppSelector(businessSelectors.businessList);
  const {height} = useWindowDimensions();
  return (
    <AppModal containerStyle={{maxHeight: 0.8 * height}} isVisible={isVisible} scrollsInside>
      <AppText role="heading" fontSize="S18" fontWeight="Bold" textAlign="center" style={styles.title}>
        {t('select_branch')}
      </AppText>
      <FlatList
        data={businesses}
        keyExtractor={({id}) => String(id)}
        renderItem={({item}) => <Row business={item} onPress={() => void dispatch(actionsRestaurant.set(item))} />}
      />
    </AppModal>
  );
}

function Row({business: {businessInformation}, onPress}: {business: Business; onPress: () => void}) {
  const {name, branch, gallery} = businessInformation;
  const uri = gallery?.defaultPhoto?.thumbUrl;
  return (
    <TouchableOpacity onPress={onPress} style={styles.row} testID="deeplinkModal_branch">
      {uri ? (
        <Image source={{uri}} style={styles.photo} accessibilityIgnoresInvertColors />
      ) : (
        <View style={styles.photo}>
          <Icon name="Store" width={32} height={32} color={Gray[400]} />
        </View>
      )}
      <AppText fontSize="S16" numberOfLines={2} style={styles.name}>
        {branch?.primary ? `${name.primary} (${branch.primary})` : name.primary}
      </AppText>
      <RightArrow />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  title: {paddingVertical: Space.S12},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, padding: Space.S8},
  photo: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 60,
    height: 60,
    borderRadius: 30,
    backgroundColor: Gray[50],
  },
  name: {flex: 1},
});
