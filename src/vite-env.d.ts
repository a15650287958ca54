/// <reference types="vite/client" />

interface ImportMetaEnv {
  /** The operator's server. */
  readonly VITE_SITE_ROOT?: string
  readonly VITE_API_URL?: string
  readonly VITE_UNIACID?: string
  readonly VITE_SITE_PRIVATE?: string
  /** The word by which the server knows this build. */
  readonly VITE_CLIENT_KIND?: string
  /** Host of the app's own pictures. */
  readonly VITE_ASSET_ROOT?: string
  /** Map tiles, such as https://tiles.example/{z}/{x}/{y}.png */
  readonly VITE_MAP_TILES?: string
  readonly VITE_TEST_SITE_ROOT?: string
  readonly VITE_TEST_API_URL?: string
  readonly VITE_WECHAT_APP_ID?: string
  /** By which WeChat returns to the app on iOS. */
  readonly VITE_WECHAT_UNIVERSAL_LINK?: string
  /** Answers `?code=` of a WeChat sign-in with the user, as WeChat's own "userinfo" does. */
  readonly VITE_WECHAT_USER_URL?: string
  /** An event stream of new chat messages. */
  readonly VITE_LIVE_URL?: string
  /** "1" once the phone projects are set up for push messages. */
  readonly VITE_PUSH?: string
  /** A JSON file about the newest app: { "version", "url", "note" } */
  readonly VITE_RELEASE_URL?: string
}
