import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { URL_FACEBOOK_PICTURES } from '@/core/settings';
import { useDispatch, useSelector } from '@/core/state';
import { useMemberDetails } from '@/core/useMemberDetails';
import { AuthType, GenderType, type UserModel, userIsMember } from '@/core/user';
import { ImageAssets } from '@/ui/ImageAssets';
import { useIsMenuOpen } from '@/ui/menuStatus';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { maxLabelScale, Palette, Typography } from '@/ui/theme';

const getAvatar = ({ authData, genderType }: UserModel): ImageSourcePropType => {
  const { authType, externalKey } = authData;
  if (authType.id === AuthType.Facebook.id && externalKey)
    return { uri: `${URL_FACEBOOK_PICTURES}/${encodeURIComponent(externalKey)}/picture?type=large` };
  return genderType.id === GenderType.Female.id ? ImageAssets.avatar_female : ImageAssets.avatar_male;
};

export function DrawerHeader() {
  const user = useSelector(({ SessionTracer }) => SessionTracer.user);
  useMemberDetails(useIsMenuOpen());
  return useSelector(userIsMember) ? (
    <DrawerAccountCard user={user} avatar={getAvatar(user)} />
  ) : (
    <DrawerSignInPrompt />
  );
}

function DrawerAccountCard({ user, avatar }: { readonly user: UserModel; readonly avatar: ImageSourcePropType }) {
  const dispatch = useDispatch();
  const text = useText();
  const { firstName, lastName, email, membershipStatus } = user;
  // The name may load long after the sign-in
  const name = `${firstName} ${lastName}`.trim();
  return (
    <Touchable onPress={() => dispatch(navigate('AccountInfo'))} style={styles.card}>
      <View style={styles.words}>
        <Text maxFontSizeMultiplier={maxLabelScale} style={styles.name}>
          {name || email}
        </Text>
        <Text maxFontSizeMultiplier={maxLabelScale} style={styles.note}>
          {text(`UserMembershipType${membershipStatus.desc}`)}
        </Text>
      </View>
      <View style={styles.avatar}>
        <Image source={avatar} style={styles.picture} />
        <Text maxFontSizeMultiplier={maxLabelScale} style={styles.edit}>
          {text('FlightEdit')}
        </Text>
      </View>
    </Touchable>
  );
}

function DrawerSignInPrompt() {
  const dispatch = useDispatch();
  const text = useText();
  return (
    <Touchable onPress={() => dispatch(navigate('Auth'))} style={styles.card}>
      <View style={styles.words}>
        <Text maxFontSizeMultiplier={maxLabelScale} style={styles.name}>
          {text('UserSignIn')}
        </Text>
        <Text maxFontSizeMultiplier={maxLabelScale} style={styles.note}>
          {text('UserFillAccountInfo')}
        </Text>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 16,
    paddingVertical: 16,
    paddingLeft: 16,
    paddingRight: 30,
    // The menu's edges would cut off the focus ring
    outlineOffset: -2,
  },
  words: { flexShrink: 1, alignItems: 'flex-end', gap: 4 },
  name: Typography.title,
  note: { ...Typography.body, textAlign: 'right', color: Palette.muted },
  avatar: { alignItems: 'center', gap: 4 },
  picture: { width: 48, height: 48, borderRadius: 24, backgroundColor: Palette.placeholder },
  edit: { ...Typography.caption, color: Palette.action },
});
