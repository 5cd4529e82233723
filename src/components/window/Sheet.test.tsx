import { screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Foot, Page } from '../Page';
import { renderForTest } from '../renderForTest';
import { Sheet } from './Sheet';

// The sheet slides in no further than the test goes.
jest.useFakeTimers();

test("a sheet ends above the phone's navigation bar, also over a screen whose foot does so already", async () => {
  await renderForTest(
    <Page
      foot={
        <Foot>
          <Text>SAVE</Text>
        </Foot>
      }
    >
      <Sheet visible onClose={() => undefined} title="Filters">
        <Text>From Date</Text>
      </Sheet>
    </Page>,
  );
  expect(screen.getByLabelText('Filters')).toHaveStyle({ paddingBottom: 48 });
});
