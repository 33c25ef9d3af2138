import {Component, type ReactNode} from 'react';

import {errorReports} from '@/base/errorReports';
import {isRecord} from '@/base/shape';
import {userLog} from '@/base/userLog';

import {ErrorBoundaryFallback} from './ErrorBoundaryFallback';

type Props = {
  children: ReactNode;
  /**
   * Closes the screen that can't be drawn. Returns false if the screen can't close: then its content is drawn again.
   */
  closeScreen?: () => boolean;
  fallback?: ReactNode;
  /** The data that the children draw. If it changes after an error, drawing is tried again. */
  drawnData?: unknown;
  /** True for the boundary around the whole app, which restarts by itself after a crash. */
  isWholeApp?: boolean;
};
type State = {error?: Error; componentStack?: string; drawnData?: unknown};

const noError = {error: undefined, componentStack: undefined};

/** Logs which part is missing on the screen, so that support can find it. */
function logUndrawnPart(error: unknown, data: unknown) {
  const id = isRecord(data) ? (data.id ?? data.gid) : data;
  userLog.record('OMX_Crash', `Could not draw ${String(id ?? 'a part')}: ${error}`);
}

/** Shows the crash screen or `fallback` if its children can't be drawn. */
export class ErrorBoundary extends Component<Props, State> {
  override state: State = {};

  static getDerivedStateFromProps({drawnData}: Props, state: State): State | null {
    return drawnData === state.drawnData ? null : {...noError, drawnData};
  }

  static getDerivedStateFromError(error: unknown): State {
    return {error: error instanceof Error ? error : new Error(String(error))};
  }

  override componentDidCatch(error: unknown, {componentStack}: {componentStack?: string | null}) {
    errorReports.captureException(error);
    if (this.props.fallback !== undefined) logUndrawnPart(error, this.props.drawnData);
    this.setState({componentStack: componentStack ?? ''});
  }

  private reset = () => {
    if (!this.props.closeScreen?.()) this.setState(noError);
  };

  override render() {
    const {error, componentStack} = this.state;
    if (!error) return this.props.children;
    if (this.props.fallback !== undefined) return this.props.fallback;
    // The component stack comes just after the error. The crash screen needs both.
    if (componentStack === undefined) return null;
    return (
      <ErrorBoundaryFallback
        error={error}
        componentStack={componentStack}
        resetError={this.reset}
        isWholeApp={this.props.isWholeApp}
      />
    );
  }
}
