package receiptport

import android.app.Activity
import android.app.PendingIntent
import android.bluetooth.BluetoothAdapter
import android.bluetooth.BluetoothClass
import android.bluetooth.BluetoothDevice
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
import java.io.IOException
import java.util.UUID
import java.util.concurrent.Executors

private val SERIAL_PORT = UUID.fromString("00001101-0000-1000-8000-00805F9B34FB")
private const val SWITCH_ON = 5801 // any number that no other package uses for its requests

/** The device classes that printers report, the most likely last. Headphones, computers and the like report others. */
private val PRINTER_CLASSES = listOf(BluetoothClass.Device.Major.MISC, BluetoothClass.Device.Major.UNCATEGORIZED, BluetoothClass.Device.Major.IMAGING)

private fun BluetoothDevice.likelihood() = PRINTER_CLASSES.indexOf(bluetoothClass?.majorDeviceClass)

/**
 * Finds receipt printers and sends data to them. Empty data only checks whether the printer can be reached. Bluetooth printers use classic
 * Bluetooth, so devices that only have the newer Low Energy are left out.
 */
class ReceiptPortModule : Module() {
  private val context get() = requireNotNull(appContext.reactContext)
  private val bluetooth get() = requireNotNull(context.getSystemService(BluetoothManager::class.java)?.adapter) { "This phone has no Bluetooth" }
  private val usb get() = requireNotNull(context.getSystemService(UsbManager::class.java)) { "This phone can't use USB printers" }
  private val printing = Executors.newSingleThreadExecutor()
  private var switchingOn: Promise? = null

  override fun definition() = ModuleDefinition {
    Name("ReceiptPort")
    Events("found")

    AsyncFunction("switchBluetoothOn") { promise: Promise ->
      promise.rejectFailures {
        if (bluetooth.isEnabled) promise.resolve(true)
        else {
          switchingOn = promise
          appContext.throwingActivity.startActivityForResult(Intent(BluetoothAdapter.ACTION_REQUEST_ENABLE), SWITCH_ON)
        }
      }
    }

    OnActivityResult { _, (request, result) ->
      if (request == SWITCH_ON) switchingOn?.resolve(result == Activity.RESULT_OK)
    }

    AsyncFunction("search") { promise: Promise ->
      promise.rejectFailures {
        check(bluetooth.isDiscovering || bluetooth.startDiscovery()) { "The search for Bluetooth devices failed" }
        onBroadcasts(BluetoothDevice.ACTION_FOUND, BluetoothDevice.ACTION_NAME_CHANGED, BluetoothAdapter.ACTION_DISCOVERY_FINISHED) { intent ->
          val device = intent.getParcelableExtra<BluetoothDevice>(BluetoothDevice.EXTRA_DEVICE)
          if (device == null) promise.resolve()
          else if (device.type != BluetoothDevice.DEVICE_TYPE_LE) sendEvent("found", mapOf("id" to device.address, "name" to device.name))
          device == null
        }
      }
    }

    AsyncFunction("pair") { address: String, promise: Promise ->
      promise.rejectFailures {
        bluetooth.cancelDiscovery() // it slows down connections
        val device = bluetooth.getRemoteDevice(address)
        if (device.bondState == BluetoothDevice.BOND_BONDED) promise.resolve()
        else {
          check(device.createBond()) { "Pairing failed" }
          onBroadcasts(BluetoothDevice.ACTION_BOND_STATE_CHANGED) {
            val state = device.bondState
            if (state == BluetoothDevice.BOND_BONDED) promise.resolve()
            if (state == BluetoothDevice.BOND_NONE) promise.reject(CodedException("Pairing failed"))
            state != BluetoothDevice.BOND_BONDING
          }
        }
      }
    }

    AsyncFunction("bluetoothPrinters") { promise: Promise ->
      promise.rejectFailures {
        val devices = bluetooth.bondedDevices.filter { it.type != BluetoothDevice.DEVICE_TYPE_LE }.sortedByDescending { it.likelihood() }
        promise.resolve(devices.map { mapOf("name" to (it.name ?: it.address), "address" to it.address, "mayPrint" to (it.likelihood() >= 0)) })
      }
    }

    Function("drawLine") { text: String, side: Int, isBold: Boolean, isBig: Boolean ->
      Base64.encodeToString(drawLine(text, side, isBold, isBig), Base64.NO_WRAP)
    }

    AsyncFunction("writeBluetooth") { address: String, base64: String, promise: Promise ->
      promise.resolveAfter { write(bluetooth.getRemoteDevice(address), Base64.decode(base64, Base64.DEFAULT)) }
    }

    AsyncFunction("usbPrinters") { promise: Promise ->
      promise.rejectFailures {
        val printers = usb.deviceList.values.filter { it.printer() != null }
        promise.resolve(printers.map { mapOf("device_name" to (it.productName ?: it.deviceName), "vendor_id" to it.vendorId, "product_id" to it.productId) })
      }
    }

    AsyncFunction("writeUsb") { vendorId: Int, productId: Int, base64: String, promise: Promise ->
      promise.rejectFailures {
        val device = usb.deviceList.values.find { it.vendorId == vendorId && it.productId == productId }
        withAccess(checkNotNull(device) { "The USB printer is not attached" }) {
          promise.resolveAfter { write(device, Base64.decode(base64, Base64.DEFAULT)) }
        }
      }
    }
  }

  /** Rejects with the message of a failure alone. Expo would add technical texts to a thrown exception, and the user would see them. */
  private inline fun Promise.rejectFailures(action: () -> Unit) = try {
    action()
  } catch (failure: Exception) {
    reject(CodedException(failure.message, failure))
  }

  /** Runs one action after the other, since a printer accepts only one connection. */
  private fun Promise.resolveAfter(action: () -> Unit) = printing.execute {
    rejectFailures {
      action()
      resolve()
    }
  }

  /** Calls the handler for each broadcast of the system until it returns true. */
  private fun onBroadcasts(vararg actions: String, handler: (Intent) -> Boolean) {
    val receiver = object : BroadcastReceiver() {
      override fun onReceive(context: Context, intent: Intent) {
        if (handler(intent)) context.unregisterReceiver(this)
      }
    }
    val filter = IntentFilter().apply { actions.forEach(::addAction) }
    // The system's Bluetooth service counts as another app.
    ContextCompat.registerReceiver(context, receiver, filter, ContextCompat.RECEIVER_EXPORTED)
  }

  private fun write(device: BluetoothDevice, bytes: ByteArray) = try {
    bluetooth.cancelDiscovery()
    device.createRfcommSocketToServiceRecord(SERIAL_PORT).use { socket ->
      socket.connect()
      socket.outputStream.write(bytes)
      socket.outputStream.flush() // waits for most of the transfer
      Thread.sleep(500L + bytes.size / 8) // closing at once can cut off data that the printer has not read yet
    }
  } catch (failure: IOException) {
    throw IOException("${device.name ?: "The printer"} does not answer. Is it switched on?", failure)
  }

  private fun UsbDevice.printer() = (0 until interfaceCount).map { getInterface(it) }
    .find { it.interfaceClass == UsbConstants.USB_CLASS_PRINTER }

  /** The system asks the user for access once, each time the printer is plugged in. */
  private fun withAccess(device: UsbDevice, then: () -> Unit) {
    if (usb.hasPermission(device)) return then()
    val action = "${context.packageName}.USB_PRINTER"
    onBroadcasts(action) {
      then()
      true
    }
    val answer = Intent(action).setPackage(context.packageName)
    usb.requestPermission(device, PendingIntent.getBroadcast(context, 0, answer, PendingIntent.FLAG_IMMUTABLE))
  }

  private fun write(device: UsbDevice, bytes: ByteArray) {
    check(usb.hasPermission(device)) { "Access to the USB printer was refused" }
    val port = checkNotNull(device.printer()) { "The USB printer is not attached" }
    val out = (0 until port.endpointCount).map { port.getEndpoint(it) }.first { it.direction == UsbConstants.USB_DIR_OUT }
    val connection = checkNotNull(usb.openDevice(device)) { "The USB printer does not answer" }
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
  }
}
