/*
 * Turns the rank that the backend gives the shop into a small pill that can be pressed. The rank
 * is first checked against the known ones, then `lookOf` picks text, icon and colours by rank and
 * flag, and the press picks a page by rank alone.
 */
import type {ReactNode} from 'react';
import {StyleSheet, type ViewStyle} from 'react-native';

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

/**
 * Ranks with an icon. `colors` and `icon` are for the old look, `medal` is for the new one. In spite of its name,
 * `UserChoiceV2` is the medal of the second rank.
 */
const marks = {
  USER_CHOICE: {colors: ['#62AC8E', '#36738B'], icon: 'SparkleStar', medal: <BestOf />},
  VERY_GOOD: {colors: ['#E8BC6E', '#CB8270'], icon: 'Star', medal: <UserChoiceV2 />},
  GOOD: {colors: ['#AFAFAF', '#8C8C8C'], icon: 'CheckCircleTransparent', medal: <Selected color={Green[500]} />},
} as const;

type Rank = Exclude<keyof typeof RankBadge, 'EMPTY'>;

/**
 * Narrows the type, so that `marks[rank]` is allowed after the check.
 */
const isMarked = (rank: Rank): rank is keyof typeof marks => rank in marks;
/**
 * The rank comes as plain text, so it may be one that the app doesn't know. `Object.hasOwn`
 * ignores inherited names such as "toString", which `in` would accept.
 */
const isRank = (rank: string): rank is Rank => rank !== RankBadge.EMPTY && Object.hasOwn(RankBadge, rank);

/**
 * What is left out falls back to the pill's own grey colours and to no icon.
 */
type Look = {text: string; icon?: ReactNode; color?: string; background?: ViewStyle};

/**
 * GOOD in the old look gets white text and a white icon on a grey gradient. In the new look it
 * gets another text and its medal, and no colours of its own. A rank without a mark, such as
 * BASIC, gets its text alone, whatever the flag says.
 */
function lookOf(rank: Rank, hasNewLook: boolean): Look {
  if (!isMarked(rank)) return {text: t(`manageBranch.RANK.${rank}`)};
  const {colors, icon, medal} = marks[rank];
  if (hasNewLook) return {text: t(`manageBranch.RANKV2.${rank}`), icon: medal};
  return {
    text: t(`manageBranch.RANK.${rank}`),
    icon: <Icon name={icon} width={14} height={14} color={Gray.white} />,
    color: Gray.white,
    background: gradient(135, ...colors),
  };
}

/** Shows how the platform ranks the shop. Opens a page about the rank. */
export function Ranking() {
  const rank = useRestaurant()?.businessInformation.rankBadge ?? '';
  const hasNewLook = useMerchantRankUpdateEnabled();
  const urls = useAppSelector(({config}) => config.value?.omxConfig);
  // Hides the pill for an unknown or empty rank, and narrows the type for the code below.
  if (!isRank(rank)) return null;
  const userChoicePage = urls?.restaurantUserChoiceUrl ?? '';
  const rankPage = urls?.restaurantCrmCampaignUrl ?? '';

  // NONE_GP leads to the sign-up within the app. USER_CHOICE has a web page of its own, and the
  // remaining ranks share one.
  const open = () => {
    if (rank === RankBadge.NONE_GP) openGpSelfSignUp('rankBadgeButton');
    else if (rank === RankBadge.USER_CHOICE) navigate('webview', {url: userChoicePage});
    else navigate('webview', {url: rankPage});
  };
  const {text, icon, color = Gray[700], background} = lookOf(rank, hasNewLook);
  return (
    <TouchableOpacity hitSlop={8} onPress={open} style={[styles.pill, background]}>
      {icon}
      <AppText fontSize="S12" fontWeight="Medium" color={color} numberOfLines={1} testID="manageBranch_ranking">
        {text}
      </AppText>
      <Icon name="RightArrow" width={18} height={18} color={color} />
    </TouchableOpacity>
  );
}

/**
 * The background here shows when `lookOf` gives none, since the look's style comes later in the
 * list and overrides it.
 */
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
