import { simulate } from './choose'
import { isCancel } from './failure'
import { systemInfo } from './system'

/** The text of a code that the customer holds before the camera; nothing when they close the scanner. */
export async function scanCode(): Promise<string | undefined> {
  if (!systemInfo.isPhone) {
    await simulate({ title: '扫一扫', text: '手机会在这里打开相机，扫描二维码', choices: { done: '知道了' } })
    return undefined
  }
  const { CapacitorBarcodeScanner, CapacitorBarcodeScannerTypeHint } = await import('@capacitor/barcode-scanner')
  try {
    const { ScanResult } = await CapacitorBarcodeScanner.scanBarcode({
      hint: CapacitorBarcodeScannerTypeHint.ALL,
      scanInstructions: '将二维码放入框内',
    })
    return ScanResult
  } catch (failure) {
    if (isCancel(failure)) return undefined
    throw failure
  }
}
