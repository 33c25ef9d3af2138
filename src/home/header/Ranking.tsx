import {StyleSheet} from 'react-native';

import {RankBadge} from '@/base/constants/businesses';
import {navigate} from '@/base/navigate';
import {useMerchantRankUpdateEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {openGpSelfSignUp} from '@/shared/shop/openGpSelfSignUp';
import {useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {gradient} from '@/ui/gradient';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Green, Space} from '@/ui/tokens';
import {BestOf, UserChoiceV2} from './medals';
import {Selected} from './Selected';

/** Ranks with an icon. `colors` and `icon` are for the old look, `medal` is for the new one. */
const marks = {
  USER_CHOICE: {colors: ['#62AC8E', '#36738B'], icon: 'SparkleStar', medal: <BestOf />},
  VERY_GOOD: {colors: ['#E8BC6E', '#CB8270'], icon: 'Star', medal: <UserChoiceV2 />},
  GOOD: {colors: ['#AFAFAF', '#8C8C8C'], icon: 'CheckCircleTransparent', medal: <Selected color={Green[500]} />},
} as const;

type Rank = Exclude<keyof typeof RankBadge, 'EMPTY'>;

const isMarked = (rank: Rank): rank is keyof typeof marks => rank in marks;
const isRank = (rank: string): rank is Rank => rank !== RankBadge.EMPTY && Object.hasOwn(RankBadge, rank);

/** Shows how the platform ranks the shop. Opens a page about the rank. */
export function Ranking() {
  const rank = useRestaurant()?.businessInformation.rankBadge ?? '';
  const hasNewLook = useMerchantRankUpdateEnabled();
  const urls = useAppSelector(({config}) => config.value?.omxConfig);
  if (!isRank(rank)) return null;
  const userChoicePage = urls?.restaurantUserChoiceUrl ?? '';
  const rankPage = urls?.restaurantCrmCampaignUrl ?? '';

  const open = () => {
    if (rank === RankBadge.NONE_GP) openGpSelfSignUp('rankBadgeButton');
    else if (rank === RankBadge.USER_CHOICE) navigate('webview', {url: userChoicePage});
    else navigate('webview', {url: rankPage});
  };
  const mark = isMarked(rank) ? marks[rank] : undefined;
  const isColoured = mark && !hasNewLook;
  const color = isColoured ? Gray.white : Gray[700];
  return (
    <TouchableOpacity hitSlop={8} onPress={open} style={[styles.pill, isColoured && gradient(135, ...mark.colors)]}>
      {isColoured ? <Icon name={mark.icon} width={14} height={14} color={color} /> : mark?.medal}
      <AppText fontSize="S12" fontWeight="Medium" color={color} numberOfLines={1} testID="manageBranch_ranking">
        {t(mark && hasNewLook ? `manageBranch.RANKV2.${rank}` : `manageBranch.RANK.${rank}`)}
      </AppText>
      <Icon name="RightArrow" width={18} height={18} color={color} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S4,
    paddingHorizontal: Space.S8,
    borderRadius: 14,
    backgroundColor: Gray[25],
  },
});
