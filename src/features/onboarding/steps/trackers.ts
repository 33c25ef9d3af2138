import {customTrackEvent, EVENT_ACTION, trackEvent} from '@/base/tracking';

const {impress, click} = EVENT_ACTION;

const track = (category: string, action: string, customData?: object, params?: object) =>
  customTrackEvent({ec: category, ea: action, el: 'onboarding', c: customData}, params);

/** `page`: the step's name in the event that counts how far shops come. */
const stepTracker = (name: string, page?: string) => ({
  impress: () => {
    if (page) trackEvent('enable_delivery', {page});
    track(`${name}Impress`, impress);
  },
  next: () => track(`${name}Next`, click),
});

export const trackOnboardingStart = {
  ...stepTracker('onboardingStart', 'start'),
  skip: () => track('onboardingStartSkip', click),
};
export const trackOnboardingBasicInfo = stepTracker('onBoardingBasicInfo', 'basic_info');
export const trackOnboardingDeliveryTime = stepTracker('onboardingDeliveryTime', 'opening_hours');
export const trackOnboardingAutoCall = stepTracker('onboardingAutoCall', 'auto_call');
export const trackOnboardingLocation = stepTracker('onboardingLocation', 'location');
export const trackOnboardingAddress = stepTracker('onboardingAddress');
export const trackOnboardingSetting = stepTracker('onboardingSetting', 'phone_setting');
export const trackOnboardingMenuGroup = {
  ...stepTracker('onboardingMenuGroup', 'menu_group'),
  next: (count: number) => track('onboardingMenuGroupNext', click, {menuGroupAmount: String(count)}),
};
export const trackOnboardingAddMenu = stepTracker('onboardingAddMenu', 'add_menu');

/** "Gp" shops have joined the commission (GP) programme. The last step asks all other shops ("NonGp") to sign up. */
export const trackOnboardingEnd = {
  impressNotSignUpGP: () => track('onboardingEndNonGpImpress', impress),
  impressSignUpGP: () => track('onboardingEndGpImpress', impress),
  addMoreMenu: () => track('onboardingEndAddMoreMenu', click),
  skip: () => track('onboardingEndNonGpSkip', click),
  /** The fields go out twice, since some analytics services read them from the parameters. */
  signUpGP: (fields: object) => track('onboardingEndNonGpClickGP', click, fields, fields),
  done: () => track('onboardingEndGpDone', click),
};

export const trackOnboardingGPBanner = {
  impress: () => track('onboardingGPBannerImpress', impress),
  click: () => track('onboardingGPBannerSignupClick', click),
};
