import { t } from '../i18n';
import { navigate } from '../navigation';
import { dispatch, store } from '../store';
import { type Refusal, reasonOf } from './refusal';

/** Identifies the current sign-in on this device. */
export const session = () => store.getState().headers.client;
/** The session whose end was already reported: parallel requests all get a 401. */
let endedSession: string | undefined;

/** Parses the body of a refusal. It may be empty, or an HTML page from a gateway. */
export function refusalIn(body: string): Refusal {
  try {
    return JSON.parse(body) ?? {};
  } catch {
    return {};
  }
}

/** Returns an error message to show instead of the service's own. */
export type Reason = (refusal: Refusal, status: number) => string | undefined;

/** Shows why a request was refused, or opens the screen that tells the user what to do. `sentBy` is the session that sent it. */
export function tellRefusal(status: number, body: Refusal, path: string, sentBy?: string, reason?: Reason, list?: string) {
  switch (status) {
    case 401: {
      const error = { message: [body.errors ?? []].flat().join('\n\n') || t('error.401'), title: t('error.name') };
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
        message: reason?.(body, status) ?? reasonOf(body, '\n\n') ?? `Request failed with status ${status}`,
        list,
      });
  }
}
