/*
 * Asks a question about the advice that is still in `state.insightAlert`, with the texts supplied
 * by `useInsightAlert`. Both buttons go through `answer` and differ only in the tracker they pass,
 * so here the choice itself reaches nothing but the tracking.
 */
import {useEffect} from 'react';

import {useAppSelector} from '@/store/hooks';

import {AppText} from '@/ui/AppText';
import {type CustomToast, customToast} from '@/ui/customToast';
import {Gray, Orange} from '@/ui/tokens';
import {openAdvicePage} from './advice';
import {Action, Actions, Card} from './Card';
import {LikeOutline, UnLikeOutline} from './thumbs';
import {trackUsefulBannerImpress, trackUsefulBannerNotUsefulButton, trackUsefulBannerUsefulButton} from './trackers';
import {useInsightAlert} from './useInsightAlert';

/** Asks whether the platform's last advice was useful. Both answers open the page of the advice. */
export function SurveyToast({position}: Pick<CustomToast, 'position'>) {
  const advice = useAppSelector(state => state.insightAlert.value);
  // An empty `surveyPrimary` or `surveySecondary` leaves out its button, as `Action` needs a
  // label.
  const {surveyTitle, surveyDescription, surveyPrimary, surveySecondary, surveyIcon: hasThumbs} = useInsightAlert();
  const tracking = advice?.tracking;

  // Counted on mount, and again if the position or the tracking data changes under an open card.
  useEffect(() => trackUsefulBannerImpress(position, tracking), [position, tracking]);

  // `advice` and `tracking` come from the render, so hiding the toast first can't empty them
  // before the page opens.
  const answer = (track: typeof trackUsefulBannerImpress) => {
    track(position, tracking);
    customToast.hide();
    openAdvicePage(advice);
  };

  return (
    <Card position={position} testID="insightSurvey">
      <AppText color={Gray[700]} fontWeight="Medium">
        {surveyTitle}
      </AppText>
      <AppText color={Gray[550]}>{surveyDescription}</AppText>
      <Actions>
        <Action
          icon={hasThumbs && <UnLikeOutline />}
          label={surveySecondary}
          color={Orange[600]}
          fontWeight="Medium"
          onPress={() => answer(trackUsefulBannerNotUsefulButton)}
        />
        <Action
          icon={hasThumbs && <LikeOutline />}
          label={surveyPrimary}
          color={Orange[600]}
          fontWeight="Medium"
          onPress={() => answer(trackUsefulBannerUsefulButton)}
        />
      </Actions>
    </Card>
  );
}
