import type { Component } from 'vue'

type Load = () => Promise<{ default: Component }>

/** Every file that is a page. What a page is made of lies in a folder `components`. */
export const pageFiles = {
  ...import.meta.glob<{ default: Component }>(['./**/*.vue', '!./**/components/**']),
  // Two pages whose given routes lead into such a folder.
  ...import.meta.glob<{ default: Component }>('./finance/components/{userAgreement,privacy}.vue'),
} as Record<string, Load>
