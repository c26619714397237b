// Declares .vue files for tools that can't read them, such as `tsc`.
declare module '*.vue' {
  const component: import('vue').Component
  export default component
}
