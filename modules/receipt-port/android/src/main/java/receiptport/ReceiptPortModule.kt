package receiptport

import android.bluetooth.BluetoothClass
import android.bluetooth.BluetoothManager
import android.util.Base64
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.util.UUID

private val SERIAL_PORT = UUID.fromString("00001101-0000-1000-8000-00805F9B34FB")

/** Carries bytes to a paired Bluetooth printer. */
class ReceiptPortModule : Module() {
  private val context get() = requireNotNull(appContext.reactContext)
  private val bluetooth get() = context.getSystemService(BluetoothManager::class.java).adapter

  override fun definition() = ModuleDefinition {
    Name("ReceiptPort")

    // Headphones may be paired too: whatever calls itself a printer comes first.
    AsyncFunction("bluetoothPrinters") {
      bluetooth.bondedDevices.sortedBy { it.bluetoothClass?.majorDeviceClass != BluetoothClass.Device.Major.IMAGING }.map { mapOf("name" to it.name, "address" to it.address) }
    }

    AsyncFunction("writeBluetooth") { address: String, base64: String ->
      bluetooth.getRemoteDevice(address).createRfcommSocketToServiceRecord(SERIAL_PORT).use { socket ->
        socket.connect()
        socket.outputStream.write(Base64.decode(base64, Base64.DEFAULT))
        socket.outputStream.flush()
        Thread.sleep(500) // closing at once can cut off what the printer has not read yet
      }
    }
  }
}
