import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { requireSignIn } from '@/core/requireSignIn';
import { useDispatch } from '@/core/state';
import { DrawerMenuGroup } from '@/ui/DrawerMenu';

export function AccountMenuGroup() {
  const dispatch = useDispatch();
  const text = useText();
  return (
    <DrawerMenuGroup text={text('UserAccountDetails')} icon="people">
      {[
        { text: text('UserProfile'), icon: 'account', onPress: () => dispatch(requireSignIn(navigate('AccountInfo'))) },
        {
          text: text('UserPointDetails'),
          icon: 'trophy',
          onPress: () => dispatch(requireSignIn(navigate('PointHistory'))),
        },
        {
          text: text('UserSendInvitations'),
          image: 'menu_friend_inv',
          onPress: () => dispatch(requireSignIn(navigate('Invitation'))),
        },
      ]}
    </DrawerMenuGroup>
  );
}

export function PointsMenuGroup() {
  const dispatch = useDispatch();
  const text = useText();
  return (
    <DrawerMenuGroup text={text('UserMyPointsTransactions')} image="menu_point_details">
      {[
        {
          text: text('UserPointDetails'),
          icon: 'reorder-horizontal',
          onPress: () => dispatch(requireSignIn(navigate('PointHistory'))),
        },
        {
          text: text('UserConvertCCPointsButtonInMaster'),
          image: 'menu_point_exchange',
          onPress: () => dispatch(navigate('ConvertCCPoints')),
        },
      ]}
    </DrawerMenuGroup>
  );
}
