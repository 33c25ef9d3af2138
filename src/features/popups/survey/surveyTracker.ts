/*
 * Sends the analytics events of the survey popup, for a question that is shown and for closing,
 * with the progress text as `ev`.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

/** `progress`: the question's number, such as "(2/5)". */
const track = (ec: string, ea: string, progress: string) => customTrackEvent({ec, ea, el: 'CSATSurvey', ev: progress});

export const trackImpressQuestion = (progress: string) => track('impressQuestion', EVENT_ACTION.impress, progress);
export const tractClickCloseSurvey = (progress: string) => track('closeCSATSurvey', EVENT_ACTION.click, progress);
