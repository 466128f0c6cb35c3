// Native settings that app.json doesn't support.
const {
  AndroidConfig,
  withAndroidManifest,
  withAndroidStyles,
  withAppDelegate,
  withMainActivity,
  withMainApplication,
} = require('expo/config-plugins');

const { getMainActivityOrThrow, getMainApplicationOrThrow } = AndroidConfig.Manifest;
const { assignStylesValue, getAppThemeGroup } = AndroidConfig.Styles;

// Requested by packages, but not needed by the app
const unused = [
  'android.permission.ACCESS_WIFI_STATE',
  'android.permission.READ_APP_BADGE',
  'android.permission.READ_EXTERNAL_STORAGE',
  'android.permission.RECEIVE_BOOT_COMPLETED',
  'android.permission.SYSTEM_ALERT_WINDOW',
  'android.permission.USE_BIOMETRIC',
  'android.permission.USE_FINGERPRINT',
  'android.permission.VIBRATE',
  'com.anddoes.launcher.permission.UPDATE_COUNT',
  'com.htc.launcher.permission.READ_SETTINGS',
  'com.htc.launcher.permission.UPDATE_SHORTCUT',
  'com.huawei.android.launcher.permission.CHANGE_BADGE',
  'com.huawei.android.launcher.permission.READ_SETTINGS',
  'com.huawei.android.launcher.permission.WRITE_SETTINGS',
  'com.majeur.launcher.permission.UPDATE_BADGE',
  'com.oppo.launcher.permission.READ_SETTINGS',
  'com.oppo.launcher.permission.WRITE_SETTINGS',
  'com.sec.android.provider.badge.permission.READ',
  'com.sec.android.provider.badge.permission.WRITE',
  'com.sonyericsson.home.permission.BROADCAST_BADGE',
  'com.sonymobile.home.permission.PROVIDER_INSERT_BADGE',
  'me.everything.badger.permission.BADGE_COUNT_READ',
  'me.everything.badger.permission.BADGE_COUNT_WRITE',
];

const manifest = ({ modResults, ...config }) => {
  const application = getMainApplicationOrThrow(modResults);
  const activity = getMainActivityOrThrow(modResults);
  // All languages of the app run left to right; Arabic phones would mirror the layout
  application.$['android:supportsRtl'] = 'false';
  // Overrides package manifests
  application.$['tools:replace'] = 'android:allowBackup,android:supportsRtl';
  // Don't restart the activity when a keyboard is connected or the language or font size changes
  const changes = activity.$['android:configChanges'].split('|');
  activity.$['android:configChanges'] = [
    ...new Set([...changes, 'fontScale', 'layoutDirection', 'locale', 'navigation']),
  ].join('|');
  // Portrait on tablets, too
  const upright = 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY';
  activity.property = [{ $: { 'android:name': upright, 'android:value': 'true' } }];

  const { manifest } = modResults;
  // Needed to save boarding passes up to Android 9
  const storage = 'android.permission.WRITE_EXTERNAL_STORAGE';
  const upTo9 = { 'android:maxSdkVersion': '28', 'tools:replace': 'android:maxSdkVersion' };
  manifest['uses-permission'] = [
    ...manifest['uses-permission'].filter(({ $ }) => $['android:name'] !== storage),
    { $: { 'android:name': storage, ...upTo9 } },
  ];
  // Lets web pages take photos with the camera app
  const camera = 'android.media.action.IMAGE_CAPTURE';
  const [{ intent }] = manifest.queries;
  if (!JSON.stringify(intent).includes(camera)) intent.push({ action: [{ $: { 'android:name': camera } }] });
  return { ...config, modResults };
};

const styles = ({ modResults, ...config }) => {
  const set = (parent, name, value, targetApi) =>
    assignStylesValue(modResults, { add: true, parent, name, value, targetApi });
  // The dark mode of some vendors inverts light apps
  set(getAppThemeGroup(), 'android:forceDarkAllowed', 'false', '29');
  // Colour of cursors and of buttons in system dialogs
  set(getAppThemeGroup(), 'colorAccent', '#0067DB');
  set({ name: 'SpinnerDatePickerDialog', parent: 'SpinnerDatePickerDialogBase' }, 'colorAccent', '#0067DB');
  return { ...config, modResults };
};

/** Inserts lines after a text. Idempotent, since the project is generated repeatedly. */
const add =
  (text, lines) =>
  ({ modResults, ...config }) => {
    if (!modResults.contents.includes(text)) throw new Error(`The native project has no "${text}" any more`);
    const contents = modResults.contents.replace(lines, '').replace(text, `${text}${lines}`);
    return { ...config, modResults: { ...modResults, contents } };
  };
// Before the first window opens, or dark mode would colour the system buttons
const light = add(
  'super.onCreate()',
  `
    androidx.appcompat.app.AppCompatDelegate.setDefaultNightMode(androidx.appcompat.app.AppCompatDelegate.MODE_NIGHT_NO)`,
);
// Opens a link only once, not again when Android restores the app
const once = add(
  'override fun onCreate(savedInstanceState: Bundle?) {',
  `
    val isBack = intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isBack) intent = android.content.Intent()`,
);
// Until React has loaded, Expo drops new intents. Keeps links and tapped push messages that arrive during startup.
const early = add(
  'class MainActivity : ReactActivity() {',
  `
  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    if (reactHost?.currentReactContext == null)
      expo.modules.notifications.service.delegates.ExpoNotificationLifecycleListener().onCreate(this, null)
    super.onNewIntent(intent)
  }
`,
);

// The iOS counterpart of supportsRtl
const leftToRight = add(
  'let delegate = ReactNativeDelegate()',
  `
    UserDefaults.standard.set(false, forKey: "RCTI18nUtil_allowRTL")`,
);

module.exports = (config) => {
  const bare = AndroidConfig.Permissions.withBlockedPermissions(config, unused);
  const themed = withAndroidStyles(withAndroidManifest(bare, manifest), styles);
  const android = withMainActivity(withMainActivity(withMainApplication(themed, light), once), early);
  return withAppDelegate(android, leftToRight);
};
