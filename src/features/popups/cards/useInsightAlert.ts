import {getCurrentRoute} from '@/base/navigate';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {isThaiLocale, t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';

import {acceptAdvice, postponeAdvice} from './advice';

/**
 * Returns the callbacks for the two buttons of the current advice (`later`, `accept`), and the texts of the question
 * that follows: was the advice useful? `surveyPrimary` is the button for "yes", `surveySecondary` for "no".
 */
export function useInsightAlert() {
  const dispatch = useAppDispatch();
  const advice = useAppSelector(state => state.insightAlert.value);
  const texts = useRemoteConfigValue('insightAlert')[advice?.id ?? ''];
  const language = isThaiLocale() ? 'th' : 'en';
  const currentRoute = getCurrentRoute();
  // The start screen counts as the home.
  const route = currentRoute === 'mainMenu' ? 'manageBranch' : currentRoute;
  return {
    later: () => dispatch(postponeAdvice(route)),
    accept: () => dispatch(acceptAdvice(route)),
    surveyTitle: texts?.title[language] || t('insight.survey.title'),
    surveyDescription: texts?.description[language] || t('insight.survey.description'),
    surveyPrimary: texts?.primary?.[language] || t('insight.survey.primaryButton'),
    surveySecondary: texts?.secondary?.[language] || t('insight.survey.secondaryButton'),
    surveyIcon: texts?.showIcon ?? true,
  };
}
