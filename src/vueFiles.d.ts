// For tools that do not read .vue files themselves.
declare module '*.vue' {
  const component: import('vue').Component
  export default component
}
