import { AuthContainer } from './AuthContainer';
import { RegistrationForm } from './RegistrationForm';

/** Lets the owner of a dairy create an account. */
export default function Registration() {
  return (
    <AuthContainer showLogo={false} title="Dairy Registraion!" subTitle="Register to Manage Your Dairy Farm">
      <RegistrationForm />
    </AuthContainer>
  );
}
