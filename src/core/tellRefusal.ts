import { t } from './i18n';
import { navigate } from './navigation';
import { type Refusal, reasonOf } from './refusal';
import { dispatch, store } from './store';

/** What the service knows the sign-in by, on this phone. */
export const session = () => store.getState().headers.client;
/** Calls that run side by side all learn that it has ended. */
let toldEnded: string | undefined;

/** A broken gateway refuses with a page, and some refusals have no body. */
export function refusalIn(body: string): Refusal {
  try {
    return JSON.parse(body) ?? {};
  } catch {
    return {};
  }
}

/** What a failed call tells in the place of the service's words. */
export type Reason = (refusal: Refusal, status: number) => string | undefined;

/** Says why a call was refused, or goes where the user can do something about it. `sentBy`: the session in which it was sent. */
export function tellRefusal(status: number, body: Refusal, path: string, sentBy?: string, reason?: Reason, list?: string) {
  switch (status) {
    case 401: {
      const error = { message: [body.errors ?? []].flat().join('\n\n') || t('error.401'), title: t('error.name') };
      // A refused sign-in has nobody to sign out.
      if (path.includes('auth/sign_in')) return dispatch({ type: 'ERROR_ON_PAGE', ...error });
      if (sentBy !== session() || (sentBy && sentBy === toldEnded)) return;
      toldEnded = sentBy;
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
