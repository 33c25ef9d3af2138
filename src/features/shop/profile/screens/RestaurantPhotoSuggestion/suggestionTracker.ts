/*
 * Gives each event of the suggestion page and its survey a function of its own, so that the event
 * names and the shape of their data stay in one place. All of them pass straight to
 * `customTrackEvent`.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';

const el = 'photoImprove';

export const trackPhotoSuggestionImpression = () =>
  customTrackEvent({ec: 'photoSuggestion', ea: EVENT_ACTION.impress, el});

/**
 * `photoId` carries the picture's URL or the path of the cropped file. It is undefined for a
 * refusal, which concerns no single photo.
 */
export const trackClickPhotoSuggestion = (
  ec: 'chooseThisPhotoButton' | 'notInterestButton',
  photoUrl?: string | null,
) => customTrackEvent({ec, ea: EVENT_ACTION.click, el, c: {photoId: photoUrl}});

/** Reports that the survey is shown. */
export const trackImpressRestaurantInformationLayer = () =>
  customTrackEvent({ec: 'restaurantInformation', ea: EVENT_ACTION.impress, c: {layer: 'survey'}});

export const trackClickCloseSurvey = () => customTrackEvent({ec: 'closeButton', ea: EVENT_ACTION.click, el});

export const trackClickSubmitSurvey = (selectedSurvey: string[], otherSurvey: string) =>
  customTrackEvent({ec: 'sendButton', ea: EVENT_ACTION.click, el, c: {selectedSurvey, otherSurvey}});
