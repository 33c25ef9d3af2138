import type {ReactNode} from 'react';
import {ActivityIndicator, Image, StyleSheet} from 'react-native';
import Svg, {Circle, Path, Rect} from 'react-native-svg';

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
import {Shop} from '@/ui/pictures/places';
import {ScrollView} from '@/ui/ScrollView';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Space, Yellow} from '@/ui/tokens';

import {reloadBusinessesAndSettings, useIsLoadingBusinesses} from '../../businessReload';
import {useShopChoice} from '../../useShopChoice';

/** Opens the user's only shop of this kind, or the list of branches. */
const onGoToMain =
  (type: BusinessMode, isOutdated: () => boolean): AppThunk<Promise<void>> =>
  async dispatch => {
    dispatch(actionsChain.updateBusinessType(type));
    const [business, ...others] = filterBusinessesByType(type);
    if (!business || others.length > 0) {
      navigate('chainRestaurant');
      return;
    }
    await dispatch(actionsRestaurant.set(business, isOutdated));
    if (!isOutdated()) navigate('homepage');
  };

/** Asks whether the user wants to manage cloud kitchens or other shops. The app shows one kind at a time. */
export default function SelectedMode() {
  const dispatch = useAppDispatch();
  const isLoading = useIsLoadingBusinesses();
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

const Card = ({title, picture, isOpening, onPress, testID}: CardProps) => (
  <TouchableOpacity onPress={onPress} style={styles.card} testID={testID}>
    {picture}
    <AppText fontSize="S18" fontWeight="Bold" style={styles.title}>
      {title}
    </AppText>
    {isOpening && <ActivityIndicator color={Orange[600]} />}
  </TouchableOpacity>
);

const Picture = ({children}: {children: ReactNode}) => (
  <Svg width={84} height={72} viewBox="-8 -8 112 96" fill="none" aria-hidden>
    <Rect x={-8} y={-8} width={112} height={96} rx={12} fill={Orange[10]} />
    {children}
  </Svg>
);

const Restaurant = () => (
  <Picture>
    <Shop x={0} y={2} />
  </Picture>
);

/** A steaming pot. */
const CloudKitchen = () => (
  <Picture>
    <Path d="M30 30a10 10 0 0 1 2-20 15 15 0 0 1 28-2 12 12 0 0 1 10 22z" fill={Gray.white} />
    <Rect x={18} y={34} width={60} height={6} rx={3} fill={Orange[600]} />
    <Path d="M22 42h52v16a10 10 0 0 1-10 10H32a10 10 0 0 1-10-10z" fill={Orange[500]} />
    <Path d="M22 48h-7a3 3 0 0 0 0 6h7M74 48h7a3 3 0 0 1 0 6h-7" stroke={Orange[600]} strokeWidth={4} />
    <Rect x={14} y={71} width={68} height={5} rx={2.5} fill={Gray[250]} />
    <Circle cx={48} cy={55} r={5} fill={Yellow[500]} />
  </Picture>
);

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
