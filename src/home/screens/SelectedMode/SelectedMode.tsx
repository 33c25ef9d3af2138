/*
 * Shows two cards, one for each kind of shop, and leads to the page that fits the user's choice. A
 * press goes through `useShopChoice`, which runs `onGoToMain` and reports the kind that is being
 * opened, so that its card can show a spinner. The thunk stores the kind and then opens either the
 * single matching shop or the list of branches. Pulling the page down reloads the businesses and
 * settings.
 */
import type {ReactNode} from 'react';
import {ActivityIndicator, Image, StyleSheet} from 'react-native';

import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import type {BusinessMode} from '@/store/business';
import {filterBusinessesByType} from '@/store/filterBusinesses';
import {useAppDispatch} from '@/store/hooks';
import {actionsChain} from '@/store/operations/chain';
import {actionsRestaurant} from '@/store/operations/restaurant';
import type {AppThunk} from '@/store/types';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {appLogo} from '@/ui/pictures/logo';
import {ScrollView} from '@/ui/ScrollView';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';

import {reloadBusinessesAndSettings, useIsLoadingBusinesses} from '../../businessReload';
import {useShopChoice} from '../../useShopChoice';
import {CloudKitchen, Restaurant} from './pictures';

/** Opens the user's only shop of this kind, or the list of branches. */
const onGoToMain =
  (type: BusinessMode, isOutdated: () => boolean): AppThunk<Promise<void>> =>
  async dispatch => {
    // Stored before either navigation, so that the kind is already set when the next page renders.
    dispatch(actionsChain.updateBusinessType(type));
    const [business, ...others] = filterBusinessesByType(type);
    // Only exactly one match skips the list. With no shop of this kind, `business` is undefined
    // and the list opens, just as it does with two or more.
    if (!business || others.length > 0) {
      navigate('chainRestaurant');
      return;
    }
    // The shop must be set before the home opens. If this step rejects, the navigation below
    // doesn't happen.
    await dispatch(actionsRestaurant.set(business, isOutdated));
    // Checked again because the choice may have become outdated during the wait. Otherwise, a slow
    // response could still take the user to the home of a shop chosen earlier.
    if (!isOutdated()) navigate('homepage');
  };

/** Asks whether the user wants to manage cloud kitchens or other shops. The app shows one kind at a time. */
export default function SelectedMode() {
  const dispatch = useAppDispatch();
  const isLoading = useIsLoadingBusinesses();
  // `opening` is compared with the kind of each card below, so the spinner shows on the pressed
  // card and not on the other.
  const [open, opening] = useShopChoice((type: BusinessMode, isOutdated) => dispatch(onGoToMain(type, isOutdated)));

  return (
    <CustomSafeAreaView hasHeader={false} style={styles.page} testID="mainMenu_page">
      <ScrollView
        contentContainerStyle={styles.content}
        refreshControl={
          <FocusAwareRefreshControl
            refreshing={isLoading}
            onRefresh={() => dispatch(reloadBusinessesAndSettings())}
            tintColor={Orange[600]}
          />
        }
        showsVerticalScrollIndicator={false}
      >
        <Image source={appLogo} style={styles.logo} accessibilityIgnoresInvertColors />
        <Card
          isOpening={opening === BUSINESS_TYPE.CLOUD_KITCHEN}
          onPress={() => void open(BUSINESS_TYPE.CLOUD_KITCHEN)}
          picture={<CloudKitchen />}
          testID="selectMode_cloudKitchen"
          title={t('branch.cloud_kitchen')}
        />
        <Card
          isOpening={opening === BUSINESS_TYPE.FOOD}
          onPress={() => void open(BUSINESS_TYPE.FOOD)}
          picture={<Restaurant />}
          testID="selectMode_chainRestaurant"
          title={t('branch.restaurant')}
        />
      </ScrollView>
    </CustomSafeAreaView>
  );
}

type CardProps = {title: string; picture: ReactNode; isOpening: boolean; onPress: () => void; testID: string};

/**
 * The card stays pressable while it shows the spinner, so a repeated press calls `onPress` again
 * and is left to the handler.
 */
const Card = ({title, picture, isOpening, onPress, testID}: CardProps) => (
  <TouchableOpacity onPress={onPress} style={styles.card} testID={testID}>
    {picture}
    <AppText fontSize="S18" fontWeight="Bold" style={styles.title}>
      {title}
    </AppText>
    {isOpening && <ActivityIndicator color={Orange[600]} />}
  </TouchableOpacity>
);

/**
 * `flexGrow` lets the content fill the screen, so that the cards are centred vertically, yet it
 * can still grow and scroll on a small screen. On a wide one, the column stops at 500 and stays in
 * the middle. In a card, the title takes the free width and pushes the spinner to the far edge.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray[25]},
  content: {
    flexGrow: 1,
    alignSelf: 'center',
    justifyContent: 'center',
    gap: Space.S16,
    width: '100%',
    maxWidth: 500,
    padding: Space.S16,
  },
  logo: {alignSelf: 'center', width: 72, height: 72, marginBottom: Space.S16, borderRadius: Radius.R16},
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S16,
    height: 100,
    paddingHorizontal: Space.S16,
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: Radius.R12,
    backgroundColor: Gray.white,
  },
  title: {flex: 1},
});
