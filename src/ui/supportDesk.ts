type ContactSupport = (reason: {useCase: 'EMPTY_RESTAURANT_BOUND'}) => void;

let contact: ContactSupport = () => {};

/** The support feature hands in how it is reached, since it lies over this room. */
export function registerSupportDesk(next: ContactSupport) {
  contact = next;
}

/** Opens the chat with support, or the phone where there is none. */
export const contactSupport: ContactSupport = reason => contact(reason);
