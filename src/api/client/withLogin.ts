import { appConfig } from './serverAddresses'

export type Login = { loginUserid: string }

/** Some calls want to be told in their query who asks, beside the token. */
export const withLogin = <Input extends object>(input: Input): Input & Login => ({
  ...input,
  loginUserid: appConfig.loginUserId(),
})
