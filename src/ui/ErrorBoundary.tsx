import {Component, type ReactNode} from 'react';

import {errorReports} from '@/base/errorReports';

import {ErrorBoundaryFallback} from './ErrorBoundaryFallback';

type Props = {
  children: ReactNode;
  /** The way out of what can't be drawn. Answers false when there is none: then it is drawn once more. */
  leave?: () => boolean;
  /** Takes the place of the crash screen. */
  fallback?: ReactNode;
  /** Around the whole app, which then starts again by itself. */
  isOfApp?: boolean;
};
type State = {error?: Error; componentStack?: string};

/** Shows the crash screen in place of a tree that can't be drawn. */
export class ErrorBoundary extends Component<Props, State> {
  override state: State = {};

  static getDerivedStateFromError(error: unknown): State {
    return {error: error instanceof Error ? error : new Error(String(error))};
  }

  override componentDidCatch(error: unknown, {componentStack}: {componentStack?: string | null}) {
    errorReports.captureException(error);
    this.setState({componentStack: componentStack ?? ''});
  }

  private reset = () => {
    if (!this.props.leave?.()) this.setState({error: undefined, componentStack: undefined});
  };

  override render() {
    const {error, componentStack} = this.state;
    if (!error) return this.props.children;
    if (this.props.fallback !== undefined) return this.props.fallback;
    // The stack comes a moment after the error; the crash screen reports both.
    if (componentStack === undefined) return null;
    return (
      <ErrorBoundaryFallback
        error={error}
        componentStack={componentStack}
        resetError={this.reset}
        isOfApp={this.props.isOfApp}
      />
    );
  }
}
