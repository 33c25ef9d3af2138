/*
 * Maps each variant of the delivery card to its picture, its texts for both looks and its step.
 * `OpenDelivery` looks up the entry that `chooseVariant` has named, translates the texts and
 * dispatches the step on a press. The table holds paths of texts, not the texts themselves, so the
 * language is applied only when a card is drawn.
 */
import type {ComponentType} from 'react';

import type {TextPath} from '@/i18n/paths';
import type {AppThunk} from '@/store/types';
import type {SvgProps} from '@/ui/svgProps';

import {NoDeliveryIcon, OpenDeliveryIcon, OpenDeliverySoonIcon, SignUpGpIcon} from './pictures';
import {openContractSignUp, openEarlyOnboarding, openOnboarding} from './steps';
import type {Variant} from './variant';

/**
 * `button` is optional because a card may have nothing to press. Give it in both looks or in
 * neither: each look checks only its own label, so the button could otherwise vanish in one of
 * them.
 */
type Texts = {title: TextPath; description: TextPath; button?: TextPath};
/**
 * `step` and `button` belong together, since the card components draw a button only if both are
 * present. `OutOfServiceRegion` has neither.
 */
export type Card = {Picture: ComponentType<SvgProps>; classic: Texts; revamped: Texts; step?: AppThunk};

/**
 * `classic` and `revamped` are the texts for the two looks of the home. `step` is what the button does. For
 * `OpenDeliveryOutOfRegion`, see `OpenDelivery`.
 */
export const cards: Record<Exclude<Variant, 'OpenDeliveryOutOfRegion'>, Card> = {
  Onboarding: {
    Picture: OpenDeliveryIcon,
    classic: {title: 'onboarding.welcome', description: 'onboarding.not_delivery', button: 'onboarding.title'},
    revamped: {
      title: 'onboarding.revamp.onboarding.title',
      description: 'onboarding.revamp.onboarding.description',
      button: 'onboarding.revamp.onboarding.button',
    },
    step: openOnboarding,
  },
  OpenSoonServiceRegion: {
    Picture: OpenDeliverySoonIcon,
    classic: {
      title: 'onboarding.delivery_soon.welcome',
      description: 'onboarding.delivery_soon.not_delivery',
      button: 'onboarding.delivery_soon.title',
    },
    revamped: {
      title: 'onboarding.revamp.openSoonServiceRegion.title',
      description: 'onboarding.revamp.openSoonServiceRegion.description',
      button: 'onboarding.revamp.openSoonServiceRegion.button',
    },
    step: openEarlyOnboarding,
  },
  OutOfServiceRegion: {
    Picture: NoDeliveryIcon,
    classic: {
      title: 'onboarding.noDeliveryService.welcome',
      description: 'onboarding.noDeliveryService.not_delivery',
    },
    revamped: {
      title: 'onboarding.revamp.outOfServiceRegion.title',
      description: 'onboarding.revamp.outOfServiceRegion.description',
    },
  },
  SignUpGp: {
    Picture: SignUpGpIcon,
    classic: {
      title: 'onboarding.signUpGp.welcome',
      description: 'onboarding.signUpGp.not_delivery',
      button: 'onboarding.signUpGp.title',
    },
    revamped: {
      title: 'onboarding.revamp.signUpGp.title',
      description: 'onboarding.revamp.signUpGp.description',
      button: 'onboarding.revamp.signUpGp.button',
    },
    step: openContractSignUp,
  },
};
