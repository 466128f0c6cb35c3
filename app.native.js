// What app.json can't say about the native projects.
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

// Packages ask for these, and nothing here needs them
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
  // None of our languages runs from right to left: Arabic phones would turn the pages round
  application.$['android:supportsRtl'] = 'false';
  // Packages may say otherwise
  application.$['tools:replace'] = 'android:allowBackup,android:supportsRtl';
  // Who connects a keyboard, or changes the phone's language or letters, stays on the page, with what was typed
  const changes = activity.$['android:configChanges'].split('|');
  activity.$['android:configChanges'] = [
    ...new Set([...changes, 'fontScale', 'layoutDirection', 'locale', 'navigation']),
  ].join('|');
  // Upright on tablets, too
  const upright = 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY';
  activity.property = [{ $: { 'android:name': upright, 'android:value': 'true' } }];

  const { manifest } = modResults;
  // Up to Android 9 a boarding pass can't be saved without it
  const storage = 'android.permission.WRITE_EXTERNAL_STORAGE';
  const upTo9 = { 'android:maxSdkVersion': '28', 'tools:replace': 'android:maxSdkVersion' };
  manifest['uses-permission'] = [
    ...manifest['uses-permission'].filter(({ $ }) => $['android:name'] !== storage),
    { $: { 'android:name': storage, ...upTo9 } },
  ];
  // Else a page that asks for a photo doesn't find the camera
  const camera = 'android.media.action.IMAGE_CAPTURE';
  const [{ intent }] = manifest.queries;
  if (!JSON.stringify(intent).includes(camera)) intent.push({ action: [{ $: { 'android:name': camera } }] });
  return { ...config, modResults };
};

const styles = ({ modResults, ...config }) => {
  const set = (parent, name, value, targetApi) =>
    assignStylesValue(modResults, { add: true, parent, name, value, targetApi });
  // Some makers' dark mode turns the colours of light apps round
  set(getAppThemeGroup(), 'android:forceDarkAllowed', 'false', '29');
  // Of cursors and of the buttons in the phone's own dialogs
  set(getAppThemeGroup(), 'colorAccent', '#0067DB');
  set({ name: 'SpinnerDatePickerDialog', parent: 'SpinnerDatePickerDialogBase' }, 'colorAccent', '#0067DB');
  return { ...config, modResults };
};

/** Puts lines behind a text, once, however often the project is generated. */
const add =
  (text, lines) =>
  ({ modResults, ...config }) => {
    if (!modResults.contents.includes(text)) throw new Error(`The native project has no "${text}" any more`);
    const contents = modResults.contents.replace(lines, '').replace(text, `${text}${lines}`);
    return { ...config, modResults: { ...modResults, contents } };
  };
// Before the first window, which else gives a dark phone's buttons their colours
const light = add(
  'super.onCreate()',
  `
    androidx.appcompat.app.AppCompatDelegate.setDefaultNightMode(androidx.appcompat.app.AppCompatDelegate.MODE_NIGHT_NO)`,
);
// A link is followed once: not again when Android brings back an app that it had ended
const once = add(
  'override fun onCreate(savedInstanceState: Bundle?) {',
  `
    val isBack = intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isBack) intent = android.content.Intent()`,
);
// One that comes while the app starts is its first link
const early = add(
  'class MainActivity : ReactActivity() {',
  `
  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`,
);

// As supportsRtl above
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
