import { Capacitor } from '@capacitor/core'
import { beforeEach, expect, test, vi } from 'vitest'
import { dialogs } from '@/app/messages'
import { fake } from '@/device/facility'
import { permissions } from '@/device/permissions'
import { askPermission, mayLocate } from './askPermission'

beforeEach(() => {
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android')
})

test('while the location service is off, offers its settings before asking for a permission', async () => {
  const openLocationSettings = vi.fn(async () => {})
  const isGranted = vi.fn(async () => false)
  fake(permissions, { isLocationServiceOn: async () => false, isGranted, openLocationSettings })
  for (const ask of [() => askPermission('position'), mayLocate]) {
    expect(await ask()).toBe(false)
    expect(dialogs).toHaveLength(1)
    dialogs[0]?.close(true)
    await vi.waitFor(() => expect(openLocationSettings).toHaveBeenCalled())
    openLocationSettings.mockClear()
  }
  expect(isGranted).not.toHaveBeenCalled()
})

test('shows the reason while Android asks for a permission; after a refusal, offers the settings', async () => {
  const openAppSettings = vi.fn(async () => {})
  let shown: string | null = ''
  const request = async () => {
    shown = document.body.textContent
    return false
  }
  fake(permissions, { isGranted: async () => false, request, openAppSettings })
  expect(await askPermission('camera')).toBe(false)
  expect(shown).toContain('相机权限使用说明')
  expect(document.body.textContent).toBe('')
  dialogs[0]?.close(true)
  await vi.waitFor(() => expect(openAppSettings).toHaveBeenCalled())
})

test('a browser without geolocation shows a dialog instead of starting field work', async () => {
  dialogs.splice(0)
  fake(permissions, {})
  vi.mocked(Capacitor.getPlatform).mockReturnValue('web')
  vi.stubGlobal('navigator', {})
  expect(await mayLocate()).toBe(false)
  expect(dialogs[0]?.content).toBe('获取权限失败,请开启位置权限！')
  vi.unstubAllGlobals()
})
