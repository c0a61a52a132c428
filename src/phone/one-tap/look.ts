/** How the carrier's plugin draws the one-tap screen. Pictures are files of the native app. */

const picture = (name: string) => `pagesB/static/${name}.png`
/**
 * Vite fills in the variable when the app is built. An unset one becomes an empty string, so the
 * look always carries a string as its address.
 */
const userAgreement = () => import.meta.env.VITE_ONE_TAP_AGREEMENT_URL ?? ''
/**
 * Android uses this address for two entries, the second and the third, while iOS has only one
 * entry for it.
 */
const privacyPolicy = () => import.meta.env.VITE_ONE_TAP_PRIVACY_URL ?? ''

// The plugin can't read the app's style sheets.
const colors = { text: '#222327', muted: '#686a73', link: '#d6224b', surface: '#ffffff' }

/**
 * Builds the settings that `overAndroid` hands to the plugin before it opens the screen.
 * `uiConfig` dresses the parts that the plugin draws itself, and `widgets` adds four of the app's
 * own. Unlike `iosLook` it takes no screen width: the lengths are fixed, and nearly all of them
 * are written as strings.
 */
export function androidLook() {
  // Spread first in each widget, so that a widget's own fields win: the fourth replaces the type
  // with 'TextView'. `isFinish` is a string here but a boolean on iOS.
  const button = { type: 'ImageView', top: '', isFinish: 'false' }
  // The widget ids are what `onWidget` receives after a tap. They are the same four as in
  // `iosLook`, so one listener serves both systems; change them in both places and wherever they
  // are compared.
  return {
    uiConfig: {
      setNavText: '登录',
      setNavTextSize: '16',
      setNavTextColor: colors.text,
      setNavColor: colors.surface,
      setLogoImgPath: picture('icon-logo'),
      setLogoWidth: '70',
      setLogoHeight: '70',
      setLogoOffsetY: '80',
      setNumberSize: '18',
      setNumFieldOffsetY: '163',
      // The button's picture has the words.
      setLogBtnText: ' ',
      setLogBtnImgPath: picture('icon-login-loginBtn'),
      setLogBtnOffsetY: '249',
      setLogBtnHeight: '52',
      setLogBtnWidth: '327',
      setPrivacySmhHidden: true,
      setSloganHidden: true,
      setAppPrivacyOne: { title: '闪验用户协议', url: userAgreement() },
      setAppPrivacyTwo: { title: '闪验隐私政策', url: privacyPolicy() },
      setAppPrivacyThree: { title: '隐私声明', url: privacyPolicy() },
      setAppPrivacyColor: { baseClauseColor: colors.muted, clauseColor: colors.link },
      setPrivacyState: false,
      setPrivacyTextSize: '12',
      setPrivacyOffsetBottomY: '28',
      setPrivacyOffsetX: '18',
      setPrivacyText: {
        privacyTextOne: '登录即同意',
        privacyTextTwo: '、',
        privacyTextThree: '、',
        privacyTextFour: '&',
        privacyTextFive: '并使用本机号码登录',
      },
      setUncheckedImgPath: picture('icon-login-informBtnNo'),
      setCheckedImgPath: picture('icon-login-informBtn'),
      setPrivacyOffsetGravityLeft: true,
      setCheckBoxMargin: { marginLeft: '10', marginTop: '2', marginRight: '10', marginBottom: '2' },
    },
    widgets: {
      widget1: {
        ...button,
        widgetId: 'customView_one',
        left: '90',
        right: '',
        bottom: '128',
        width: '36',
        height: '36',
        backgroundImgPath: picture('icon-login-phone'),
      },
      widget2: {
        ...button,
        widgetId: 'customView_two',
        left: -1,
        right: -1,
        bottom: '128',
        width: 36,
        height: 36,
        backgroundImgPath: picture('icon-login-weixin'),
      },
      widget3: {
        ...button,
        widgetId: 'customView_three',
        left: '',
        right: '90',
        bottom: '128',
        width: '36',
        height: '36',
        backgroundImgPath: picture('icon-login-qq'),
      },
      widget4: {
        ...button,
        widgetId: 'customView_five',
        type: 'TextView',
        left: '',
        right: '',
        bottom: '200',
        width: '264',
        height: '12',
        backgroundImgPath: picture('icon-login-otherLogin'),
      },
    },
  }
}

/** Lengths are drawn for a screen 375 wide and shrink on smaller ones. */
export function iosLook(screenWidth: number) {
  // A screen 320 wide gives about 0.853. One 414 wide would give 1.104 and is held at 1, so
  // nothing grows beyond the drawing.
  const scale = Math.min(screenWidth / 375, 1)
  // Keeps the sign and does not round: at a width of 320, 36 becomes 30.72 and -128 becomes about
  // -109.23.
  const scaled = (length: number) => length * scale
  // Shared by the first three widgets, which add only their id, picture and horizontal place: 90
  // from the left, the centre, and -90 from the right. The fourth has another type and size and
  // spells out its own fields.
  const button = { type: 'Button', textContent: ' ', isFinish: false, clLayoutBottom: scaled(-128), clLayoutWidth: scaled(36), clLayoutHeight: scaled(36) }
  // Distances from the right and the bottom are negative. The login button runs from 24 to -24,
  // which leaves 375 - 48 = 327, the width that Android states outright; at 320 it is 279.04. The
  // button's corner radius and the loading box keep their size on every screen.
  return {
    shouldAutorotate: false,
    supportedInterfaceOrientations: 5,
    clNavigationAttributesTitleText: '登录',
    clNavigationBackgroundClear: true,
    clNavigationBackBtnImage: picture('icon-login-back4'),
    clNavBackBtnAlimentRight: false,
    clLogoImage: picture('icon-logo'),
    clLoginBtnText: ' ',
    clLoginBtnNormalBgImage: picture('icon-login-loginBtn'),
    clLoginBtnCornerRadius: 21,
    clPhoneNumberFont: scaled(18),
    clPhoneNumberTextAlignment: 0,
    clAppPrivacyColor: [colors.muted, colors.link],
    clAppPrivacyTextFont: scaled(12),
    clAppPrivacyTextAlignment: 1,
    clAppPrivacyFirst: ['闪验用户协议', userAgreement()],
    clAppPrivacySecond: ['闪验隐私政策', privacyPolicy()],
    clCheckBoxVerticalAlignmentToAppPrivacyCenterY: true,
    clCheckBoxSize: [scaled(26), scaled(26)],
    clCheckBoxImageEdgeInsets: [0, 0, 0, 0],
    // The files are named the other way round.
    clCheckBoxUncheckedImage: picture('xuanze'),
    clCheckBoxCheckedImage: picture('unxuanze'),
    clLoadingSize: [50, 50],
    clLoadingCornerRadius: 5,
    clOrientationLayOutPortrait: {
      clLayoutLogoWidth: scaled(70),
      clLayoutLogoHeight: scaled(70),
      clLayoutLogoCenterX: 0,
      clLayoutLogoTop: scaled(166),
      clLayoutPhoneTop: scaled(247),
      clLayoutPhoneHeight: scaled(25),
      clLayoutPhoneLeft: scaled(50),
      clLayoutPhoneRight: scaled(-50),
      clLayoutLoginBtnTop: scaled(333),
      clLayoutLoginBtnHeight: scaled(52),
      clLayoutLoginBtnLeft: scaled(24),
      clLayoutLoginBtnRight: scaled(-24),
      clLayoutAppPrivacyLeft: scaled(38),
      clLayoutAppPrivacyRight: scaled(-18),
      clLayoutAppPrivacyBottom: scaled(-45),
      clLayoutAppPrivacyHeight: scaled(45),
      clLayoutSloganLeft: 0,
      clLayoutSloganRight: 0,
      clLayoutSloganHeight: scaled(15),
      clLayoutSloganBottom: scaled(-20),
    },
    widgets: {
      widget1: { ...button, widgetId: 'customView_one', clLayoutLeft: scaled(90), image: picture('icon-login-phone') },
      widget2: { ...button, widgetId: 'customView_two', clLayoutCenterX: 0, image: picture('icon-login-weixin') },
      widget3: { ...button, widgetId: 'customView_three', clLayoutRight: scaled(-90), image: picture('icon-login-qq') },
      widget4: {
        widgetId: 'customView_five',
        type: 'ImageView',
        clLayoutLeft: scaled(50),
        clLayoutRight: scaled(-50),
        clLayoutBottom: scaled(-200),
        clLayoutWidth: scaled(250),
        clLayoutHeight: scaled(12),
        image: picture('icon-login-otherLogin'),
      },
    },
  }
}
