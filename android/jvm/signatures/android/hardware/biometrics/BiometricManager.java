package android.hardware.biometrics;
public class BiometricManager {
BiometricManager() {  }
public int canAuthenticate() { return 0; }
public int canAuthenticate(int p0) { return 0; }
public static final int BIOMETRIC_SUCCESS = (int) 0;
}
