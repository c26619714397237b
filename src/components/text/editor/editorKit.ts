import { Extension, mergeAttributes, Node } from '@tiptap/core'
import { Image } from '@tiptap/extension-image'
import { TaskItem, TaskList } from '@tiptap/extension-list'
import { Subscript } from '@tiptap/extension-subscript'
import { Superscript } from '@tiptap/extension-superscript'
import { TableKit } from '@tiptap/extension-table'
import { TextStyleKit } from '@tiptap/extension-text-style'
import { StarterKit } from '@tiptap/starter-kit'

const keepAttributes = (...names: string[]) =>
  Object.fromEntries(
    names.map((name) => [
      name,
      { default: null, parseHTML: (element: HTMLElement) => element.getAttribute(name) },
    ]),
  )

const textTypes = ['paragraph', 'heading', 'codeBlock']
const listTypes = ['blockquote', 'bulletList', 'orderedList', 'listItem']
const cellTypes = ['tableCell', 'tableHeader']

/** Keeps formatting from other editors, even if this editor has no buttons for it. */
const KeptLooks = Extension.create({
  name: 'keptLooks',
  addGlobalAttributes: () => [
    {
      types: [...textTypes, ...listTypes, ...cellTypes, 'image', 'table', 'tableRow'],
      attributes: keepAttributes('style'),
    },
    { types: [...cellTypes, 'table'], attributes: keepAttributes('width', 'height') },
    { types: ['table'], attributes: keepAttributes('align', 'border') },
  ],
})

/** Video from another editor. Ours are stored as images with the video URL as `alt`. */
const Film = Node.create({
  name: 'film',
  group: 'block',
  atom: true,
  addAttributes: () => keepAttributes('src', 'poster', 'style'),
  parseHTML: () => [{ tag: 'video[src]' }],
  renderHTML: ({ HTMLAttributes }) => ['video', mergeAttributes(HTMLAttributes, { controls: '' })],
})

/** Stores the tick as an attribute of the list item: displayed texts have no checkboxes. */
const Tick = TaskItem.extend({
  renderHTML: ({ HTMLAttributes }) => [
    'li',
    mergeAttributes(HTMLAttributes, { 'data-type': 'taskItem' }),
    0,
  ],
})

export const editorKit = [
  StarterKit.configure({ link: { openOnClick: false } }),
  TextStyleKit,
  Subscript,
  Superscript,
  TaskList,
  Tick,
  TableKit,
  Image.configure({ inline: true, resize: { enabled: true, alwaysPreserveAspectRatio: true } }),
  Film,
  KeptLooks,
]
