import { Extension, mergeAttributes, Node } from '@tiptap/core'
import { Image } from '@tiptap/extension-image'
import { TaskItem, TaskList } from '@tiptap/extension-list'
import { Subscript } from '@tiptap/extension-subscript'
import { Superscript } from '@tiptap/extension-superscript'
import { TableKit } from '@tiptap/extension-table'
import { TextStyleKit } from '@tiptap/extension-text-style'
import { StarterKit } from '@tiptap/starter-kit'
import { loadInTurn } from '../../media/loadInTurn'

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

/** Keeps formatting from other editors, which the editor would otherwise remove. */
const PreservedFormatting = Extension.create({
  name: 'keptLooks',
  addGlobalAttributes: () => [
    {
      types: [...textTypes, ...listTypes, ...cellTypes, 'image', 'table', 'tableRow'],
      attributes: keepAttributes('style'),
    },
    { types: [...textTypes, ...cellTypes, 'table'], attributes: keepAttributes('align') },
    { types: [...cellTypes, 'table'], attributes: keepAttributes('width', 'height') },
    { types: ['table'], attributes: keepAttributes('border') },
  ],
})

/**
 * Keeps boxes with their own formatting. Without its dark box, white text would be invisible. A list item must start with
 * a paragraph, so boxes there are left out: `toEditorHtml` keeps their style.
 */
const BoxNode = Node.create({
  name: 'box',
  group: 'block',
  content: 'block+',
  addAttributes: () => keepAttributes('style', 'align'),
  parseHTML: () => [
    {
      tag: ':is(div, section, article):is([style], [align]):not(:empty)',
      getAttrs: (box) => !box.closest('li') && {},
    },
    { tag: 'center', getAttrs: (box) => !box.closest('li') && { align: 'center' } },
  ],
  renderHTML: ({ HTMLAttributes }) => ['div', HTMLAttributes, 0],
})

/** Keeps videos or sounds from other editors. This editor inserts a video as an image with the video's URL as `alt`. */
const createMediaNode = (name: string, tag: 'video' | 'audio') =>
  Node.create({
    name,
    group: 'block',
    atom: true,
    addAttributes: () => keepAttributes('src', 'poster', 'style'),
    parseHTML: () => [
      { tag: `${tag}[src]` },
      {
        tag: `${tag}:has(source[src])`,
        getAttrs: (media) => ({ src: media.querySelector('source[src]')!.getAttribute('src') }),
      },
    ],
    renderHTML: ({ HTMLAttributes }) => [tag, mergeAttributes(HTMLAttributes, { controls: '' })],
  })

/** Image that uses `loadInTurn`: on a weak network, loading all images in parallel would delay a save by seconds. */
const TextPicture = Image.extend({
  addNodeView() {
    const createView = this.parent?.()
    if (!createView) return null
    return (props) => {
      const { src } = props.HTMLAttributes as { src: string }
      const view = createView({ ...props, HTMLAttributes: { ...props.HTMLAttributes, src: null } })
      loadInTurn((view.dom as HTMLElement).querySelector('img')!, src)
      return view
    }
  },
})

/** Checklist item. Stored without a checkbox, because `RichText` removes form fields. `data-checked` has its state. */
const ChecklistItem = TaskItem.extend({
  renderHTML: ({ HTMLAttributes }) => [
    'li',
    mergeAttributes(HTMLAttributes, { 'data-type': 'taskItem' }),
    0,
  ],
}).configure({
  nested: true,
  a11y: { checkboxLabel: ({ textContent }) => textContent || '空白事项' },
})

export const editorKit = [
  StarterKit.configure({ link: { openOnClick: false } }),
  TextStyleKit,
  Subscript,
  Superscript,
  TaskList,
  ChecklistItem,
  TableKit,
  TextPicture.configure({
    inline: true,
    // Older texts may contain whole pictures as "data:" URLs. By default, an edit would remove them.
    allowBase64: true,
    resize: { enabled: true, alwaysPreserveAspectRatio: true },
  }),
  BoxNode,
  createMediaNode('film', 'video'),
  createMediaNode('sound', 'audio'),
  PreservedFormatting,
]
