package android.hardware.biometrics;
public class BiometricPrompt {
BiometricPrompt() {  }
public void authenticate(android.os.CancellationSignal p0, java.util.concurrent.Executor p1, android.hardware.biometrics.BiometricPrompt.AuthenticationCallback p2) {}
public CharSequence getDescription() { return null; }
public CharSequence getTitle() { return null; }
public static final int BIOMETRIC_ERROR_CANCELED = (int) 5;
public abstract static class AuthenticationCallback {
public AuthenticationCallback() {  }
public void onAuthenticationError(int p0, CharSequence p1) {}
public void onAuthenticationSucceeded(android.hardware.biometrics.BiometricPrompt.AuthenticationResult p0) {}
}
public static class AuthenticationResult {
AuthenticationResult() {  }
}
public static class Builder {
public Builder(android.content.Context p0) {  }
public android.hardware.biometrics.BiometricPrompt build() { return null; }
public android.hardware.biometrics.BiometricPrompt.Builder setConfirmationRequired(boolean p0) { return null; }
public android.hardware.biometrics.BiometricPrompt.Builder setNegativeButton(CharSequence p0, java.util.concurrent.Executor p1, android.content.DialogInterface.OnClickListener p2) { return null; }
public android.hardware.biometrics.BiometricPrompt.Builder setTitle(CharSequence p0) { return null; }
}
}
