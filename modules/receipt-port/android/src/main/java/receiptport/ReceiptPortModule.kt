package receiptport

import android.app.PendingIntent
import android.bluetooth.BluetoothClass
import android.bluetooth.BluetoothManager
import android.content.BroadcastReceiver
import android.content.Context
import android.content.Intent
import android.content.IntentFilter
import android.hardware.usb.UsbConstants
import android.hardware.usb.UsbDevice
import android.hardware.usb.UsbManager
import android.util.Base64
import androidx.core.content.ContextCompat
import expo.modules.kotlin.Promise
import expo.modules.kotlin.exception.CodedException
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.util.UUID

private val SERIAL_PORT = UUID.fromString("00001101-0000-1000-8000-00805F9B34FB")

/** Sends data to a paired Bluetooth printer or an attached USB printer. Empty data only checks whether the printer can be reached. */
class ReceiptPortModule : Module() {
  private val context get() = requireNotNull(appContext.reactContext)
  private val bluetooth get() = requireNotNull(context.getSystemService(BluetoothManager::class.java)?.adapter) { "This phone has no Bluetooth" }
  private val usb get() = context.getSystemService(UsbManager::class.java)

  override fun definition() = ModuleDefinition {
    Name("ReceiptPort")

    // Other devices, such as headphones, may be paired too, so printers come first.
    AsyncFunction("bluetoothPrinters") {
      bluetooth.bondedDevices.sortedBy { it.bluetoothClass?.majorDeviceClass != BluetoothClass.Device.Major.IMAGING }.map { mapOf("name" to (it.name ?: it.address), "address" to it.address) }
    }

    AsyncFunction("writeBluetooth") { address: String, base64: String ->
      bluetooth.getRemoteDevice(address).createRfcommSocketToServiceRecord(SERIAL_PORT).use { socket ->
        socket.connect()
        socket.outputStream.write(Base64.decode(base64, Base64.DEFAULT))
        socket.outputStream.flush()
        Thread.sleep(500) // closing at once can cut off what the printer has not read yet
      }
    }

    AsyncFunction("usbPrinters") {
      usb.deviceList.values.filter { it.printer() != null }.map {
        mapOf("device_name" to (it.productName ?: it.deviceName), "vendor_id" to it.vendorId, "product_id" to it.productId)
      }
    }

    AsyncFunction("writeUsb") { vendorId: Int, productId: Int, base64: String, promise: Promise ->
      val device = usb.deviceList.values.find { it.vendorId == vendorId && it.productId == productId }
      if (device == null) promise.reject(CodedException("The USB printer is not attached"))
      else withAccess(device) { allowed ->
        if (!allowed) promise.reject(CodedException("Access to the USB printer was refused"))
        else Thread { send(device, Base64.decode(base64, Base64.DEFAULT), promise) }.start()
      }
    }
  }

  private fun UsbDevice.printer() = (0 until interfaceCount).map { getInterface(it) }
    .find { it.interfaceClass == UsbConstants.USB_CLASS_PRINTER }

  /** The system asks the user for access once, each time the printer is plugged in. */
  private fun withAccess(device: UsbDevice, then: (Boolean) -> Unit) {
    if (usb.hasPermission(device)) return then(true)
    val action = "${context.packageName}.USB_PRINTER"
    val receiver = object : BroadcastReceiver() {
      override fun onReceive(from: Context, intent: Intent) {
        context.unregisterReceiver(this)
        then(usb.hasPermission(device))
      }
    }
    ContextCompat.registerReceiver(context, receiver, IntentFilter(action), ContextCompat.RECEIVER_NOT_EXPORTED)
    val answer = Intent(action).setPackage(context.packageName)
    usb.requestPermission(device, PendingIntent.getBroadcast(context, 0, answer, PendingIntent.FLAG_IMMUTABLE))
  }

  private fun send(device: UsbDevice, bytes: ByteArray, promise: Promise) {
    try {
      val port = requireNotNull(device.printer()) { "The USB printer is not attached" }
      val out = (0 until port.endpointCount).map { port.getEndpoint(it) }.first { it.direction == UsbConstants.USB_DIR_OUT }
      val connection = requireNotNull(usb.openDevice(device)) { "The USB printer does not answer" }
      try {
        check(connection.claimInterface(port, true)) { "The USB printer is busy" }
        var sent = 0
        while (sent < bytes.size) {
          val count = connection.bulkTransfer(out, bytes, sent, minOf(4096, bytes.size - sent), 5000)
          check(count > 0) { "The USB printer does not answer" }
          sent += count
        }
      } finally {
        connection.close()
      }
      promise.resolve(null)
    } catch (failure: Exception) {
      promise.reject(CodedException(failure.message ?: "Printing failed", failure))
    }
  }
}
