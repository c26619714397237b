import { vi } from 'vitest'

/** Mocks the browser's canvas in tests. Records the drawing calls and the exported images. */
export function fakeCanvas(pixelRatio = 1) {
  vi.stubGlobal('devicePixelRatio', pixelRatio)
  const exportedImages: { width: number; height: number; type?: string; quality?: unknown }[] = []
  const recordedCalls: { call: string; args: unknown[]; style: Record<string, unknown> }[] = []
  const style: Record<string, unknown> = {}
  const context = new Proxy(style, {
    get:
      (_, call: string) =>
      (...args: unknown[]) =>
        recordedCalls.push({ call, args, style: { ...style } }),
  })
  const canvas = HTMLCanvasElement.prototype
  vi.spyOn(canvas, 'getContext').mockReturnValue(context as never)
  const toBlob = vi.spyOn(canvas, 'toBlob').mockImplementation(function (
    this: HTMLCanvasElement,
    done,
    type,
    quality,
  ) {
    exportedImages.push({ width: this.width, height: this.height, type, quality })
    done(new Blob(['picture'], { type }))
  })
  const calls = (name: string) => recordedCalls.filter(({ call }) => call === name)
  return { calls, exportedImages, toBlob }
}

/** Mocks pictures whose URL contains their size, such as "4000x3000". Any other URL fails to load. */
export function fakePictures() {
  const getDimension = ({ src }: HTMLImageElement, name: 'width' | 'height') =>
    Number(/(?<width>\d+)x(?<height>\d+)/.exec(src)?.groups?.[name])
  const picture = HTMLImageElement.prototype
  vi.spyOn(picture, 'naturalWidth', 'get').mockImplementation(function (this: HTMLImageElement) {
    return getDimension(this, 'width')
  })
  vi.spyOn(picture, 'naturalHeight', 'get').mockImplementation(function (this: HTMLImageElement) {
    return getDimension(this, 'height')
  })
  picture.decode = async function (this: HTMLImageElement) {
    if (!getDimension(this, 'width')) throw new Error('unreadable')
  }
}
