// Collected data for the iOS privacy manifest. Keep docs/release.md in sync.
const collected = {
  AppFunctionality: [
    'Name',
    'EmailAddress',
    'PhoneNumber',
    'PhysicalAddress',
    'PaymentInfo',
    'PurchaseHistory',
    'SearchHistory',
    'CustomerSupport',
    'PhotosorVideos',
    'AudioData',
    'UserID',
    'DeviceID',
    'CrashData',
    'OtherDiagnosticData',
    // Passports, birth dates
    'OtherDataTypes',
  ],
  Analytics: ['ProductInteraction', 'UserID', 'DeviceID'],
};
/**
 * Each key of `collected` doubles as the ending of Apple's purpose constant, so a new purpose must
 * be spelled as Apple spells it.
 */
const purposes = Object.keys(collected);
// APIs that packages use, with Apple's codes for the reasons
const read = {
  FileTimestamp: ['C617.1', '0A2A.1', '3B52.1'],
  UserDefaults: ['CA92.1'],
  SystemBootTime: ['35F9.1'],
  DiskSpace: ['E174.1', '85F4.1'],
};

// Each data type gets one entry, even if it is collected for two purposes: the Set drops the
// repetition, and the purposes are then looked up backwards. `UserID` stands in both lists, so its
// entry names AppFunctionality and Analytics, while `Name` gets only AppFunctionality. The strings
// are appended to Apple's prefixes unchecked, so a typo ends up in the manifest.
module.exports = {
  NSPrivacyTracking: false,
  NSPrivacyTrackingDomains: [],
  NSPrivacyCollectedDataTypes: [...new Set(Object.values(collected).flat())].map((type) => ({
    NSPrivacyCollectedDataType: `NSPrivacyCollectedDataType${type}`,
    NSPrivacyCollectedDataTypeLinked: true,
    NSPrivacyCollectedDataTypeTracking: false,
    NSPrivacyCollectedDataTypePurposes: purposes
      .filter((purpose) => collected[purpose].includes(type))
      .map((purpose) => `NSPrivacyCollectedDataTypePurpose${purpose}`),
  })),
  NSPrivacyAccessedAPITypes: Object.entries(read).map(([api, reasons]) => ({
    NSPrivacyAccessedAPIType: `NSPrivacyAccessedAPICategory${api}`,
    NSPrivacyAccessedAPITypeReasons: reasons,
  })),
};
