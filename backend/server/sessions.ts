import {randomUUID} from 'node:crypto';

interface Session {
  userId: number;
  /** Epoch milliseconds. */
  expiresAt: number;
  /** The same for all tokens of one sign-in, since a logout ends them together. */
  signIn: symbol;
}

export interface TokenResponse {
  accessToken: string;
  refreshToken: string;
  expiresIn: number;
  userId: number;
}

/** Tokens of signed-in users. A refresh token can be used many times, until the user signs out. */
export class Sessions {
  private readonly byRefreshToken = new Map<string, Session>();
  private readonly byAccessToken = new Map<string, Session>();

  constructor(public lifeSeconds: number) {}

  open(userId: number, signIn = Symbol()): TokenResponse {
    const accessToken = `access-${randomUUID()}`;
    const refreshToken = `refresh-${randomUUID()}`;
    const session = {userId, expiresAt: Date.now() + this.lifeSeconds * 1000, signIn};
    this.byRefreshToken.set(refreshToken, session);
    this.byAccessToken.set(accessToken, session);
    return {accessToken, refreshToken, expiresIn: this.lifeSeconds, userId};
  }

  refresh(refreshToken: string): TokenResponse | undefined {
    const session = this.byRefreshToken.get(refreshToken);
    return session && this.open(session.userId, session.signIn);
  }

  userOf(accessToken: string): number | undefined {
    const session = this.byAccessToken.get(accessToken);
    return session && session.expiresAt > Date.now() ? session.userId : undefined;
  }

  close(refreshToken: string) {
    const closed = this.byRefreshToken.get(refreshToken);
    if (!closed) return;
    for (const tokens of [this.byRefreshToken, this.byAccessToken]) {
      for (const [token, session] of tokens) {
        if (session.signIn === closed.signIn) tokens.delete(token);
      }
    }
  }

  /** The app can get new access tokens with its refresh token. */
  expireAccessTokens() {
    this.byAccessToken.clear();
  }

  /** Signs all users out: their refresh tokens become invalid, too. */
  endAll() {
    this.byAccessToken.clear();
    this.byRefreshToken.clear();
  }
}
