import {Component, type ReactNode} from 'react';

import {errorReports} from '@/base/errorReports';
import {isRecord} from '@/base/shape';
import {userLog} from '@/base/userLog';

import {ErrorBoundaryFallback} from './ErrorBoundaryFallback';

type Props = {
  children: ReactNode;
  /** The way out of what can't be drawn. Answers false when there is none: then it is drawn once more. */
  leave?: () => boolean;
  /** Takes the place of the crash screen. */
  fallback?: ReactNode;
  /** The record that is drawn: another one, or a newer one, gets another try. */
  subject?: unknown;
  /** Around the whole app, which then starts again by itself. */
  isOfApp?: boolean;
};
type State = {error?: Error; componentStack?: string; subject?: unknown};

/** So that support finds what people didn't see. */
function logUndrawnPart(error: unknown, subject: unknown) {
  const id = isRecord(subject) ? (subject.id ?? subject.gid) : subject;
  userLog.record('OMX_Crash', `Could not draw ${String(id ?? 'a part')}: ${error}`);
}

/** Shows the crash screen in place of a tree that can't be drawn. */
export class ErrorBoundary extends Component<Props, State> {
  override state: State = {};

  static getDerivedStateFromProps({subject}: Props, state: State): State | null {
    return subject === state.subject ? null : {error: undefined, componentStack: undefined, subject};
  }

  static getDerivedStateFromError(error: unknown): State {
    return {error: error instanceof Error ? error : new Error(String(error))};
  }

  override componentDidCatch(error: unknown, {componentStack}: {componentStack?: string | null}) {
    errorReports.captureException(error);
    if (this.props.fallback !== undefined) logUndrawnPart(error, this.props.subject);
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
