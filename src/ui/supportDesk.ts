/** "EMPTY_RESTAURANT_BOUND": the user's account has no shop. */
type ContactSupport = (reason: {useCase: 'EMPTY_RESTAURANT_BOUND'}) => void;

let contact: ContactSupport = () => {};

/** Called by the module of the support chat, which is in a higher layer and can't be imported here. */
export function registerSupportDesk(next: ContactSupport) {
  contact = next;
}

/** Opens the support chat, or calls support if there is no chat. */
export const contactSupport: ContactSupport = reason => contact(reason);
