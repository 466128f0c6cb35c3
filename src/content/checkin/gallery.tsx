import { useState } from 'react';
import { View } from 'react-native';
import { FormInput } from '@/ui/FormInput';
import { Text } from '@/ui/Text';
import { Letters } from '@/ui/theme';
import { CheckinModel } from './checkin';

/** What phones run in an airline's page, which a browser lets nobody do: a journey takes it there by hand. */
function Checkin() {
  const [surname, setSurname] = useState('');
  const checkin = CheckinModel('XQ', { pnr: 'K7PQ2M', firstName: 'ÇAĞLA', surname });
  return (
    <View style={{ gap: 12 }}>
      <FormInput description="Surname" value={surname} onChangeText={setSurname} />
      {[checkin?.url, checkin?.fillForm, checkin?.checkForm, checkin?.submitForm].map((script, step) => (
        <Text key={step} testID={`step-${step}`} style={Letters.small}>
          {script}
        </Text>
      ))}
    </View>
  );
}
export const checkinSections = { Checkin };
