/** Where the apps of the platform are to be had. */
export interface AppLinks {
  link_ios?: string
  link_android?: string
}

declare global {
  interface PlatformRoutes {
    'GET system/common/download': { reply: AppLinks }
    'GET system/common/download/customer': { reply: AppLinks }
    'GET system/common/download/manager': { reply: AppLinks }
    'GET system/common/download/plateform': { reply: AppLinks }
  }
}
