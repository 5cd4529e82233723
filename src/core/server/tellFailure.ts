import { t } from '../i18n';
import { navigate } from '../navigation';
import { dispatch } from '../store';
import { type Refusal, reasonOf } from './refusal';
import { type Failure, isFailure, session } from './request';

/** The session whose end was already reported: parallel requests all get a 401. */
let endedSession: string | undefined;

/** Returns an error message to show instead of the service's own. */
export type Reason = (refusal: Refusal, status: number) => string | undefined;

/** `sentBy` is the session that sent the request, `list` the list that failed to load. */
type Sent = { path: string; sentBy?: string; reason?: Reason; list?: string };

/** Shows why a request failed, or opens the screen that tells the user what to do. */
export function tellFailure({ status, refusal = {}, why = 'netFailed', mayHaveArrived }: Failure, { path, sentBy, reason, list }: Sent) {
  switch (status) {
    case undefined: {
      const message = t(`error.${why}`);
      return dispatch({ type: 'ERROR_ON_PAGE', message: mayHaveArrived ? `${message}. ${t('error.mayHaveArrived')}` : message, list });
    }
    case 401: {
      const error = { message: [refusal.errors ?? []].flat().join('\n\n') || t('error.401'), title: t('error.name') };
      // After a failed sign-in there is nobody to sign out.
      if (path.includes('auth/sign_in')) return dispatch({ type: 'ERROR_ON_PAGE', ...error });
      if (sentBy !== session() || (sentBy && sentBy === endedSession)) return;
      endedSession = sentBy;
      return dispatch({ type: 'ERROR_ON_PAGE', ...error, typeOf: 'loggedOut' });
    }
    case 410:
      return dispatch({ type: 'ERROR_ON_PAGE', message: t('label.updateMessage'), title: 'New Version', typeOf: 'updateRequired' });
    case 411:
      return dispatch({ type: 'ERROR_ON_PAGE', message: t('error.411'), title: t('error.unauthorized'), typeOf: 'toast', list });
    case 412:
      return dispatch({ type: 'ERROR_ON_PAGE', message: t('error.412') });
    case 429:
      return dispatch({ type: 'ERROR_ON_PAGE', message: t('error.429') });
    case 503:
      return navigate('underMaintenance');
    default:
      return dispatch({
        type: 'ERROR_ON_PAGE',
        message: reason?.(refusal, status) ?? reasonOf(refusal, '\n\n') ?? `Request failed with status ${status}`,
        // A refusal says something of its own, which has to show.
        list: isFailure(status) ? list : undefined,
      });
  }
}
