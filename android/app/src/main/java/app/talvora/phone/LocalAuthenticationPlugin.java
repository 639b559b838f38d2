package app.talvora.phone;

import android.hardware.biometrics.BiometricManager;
import android.hardware.biometrics.BiometricPrompt;
import android.os.Build;
import android.os.CancellationSignal;
import app.talvora.Half;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.util.concurrent.Executor;

/** Has the phone look at finger or face. Before Android 10 nobody can tell whether it knows any, so it counts as unable. */
@CapacitorPlugin(name = "LocalAuthentication")
public class LocalAuthenticationPlugin extends Half {

    private final Executor mainThread = work -> getActivity().runOnUiThread(work);
    private boolean isInFront = true;
    /** The check in the middle of which people have left the app. */
    private PluginCall interrupted;

    private boolean canCheck() {
        if (Build.VERSION.SDK_INT < Build.VERSION_CODES.Q) return false;
        BiometricManager biometrics = getContext().getSystemService(BiometricManager.class);
        return biometrics != null && biometrics.canAuthenticate() == BiometricManager.BIOMETRIC_SUCCESS;
    }

    @PluginMethod
    public void isAvailable(PluginCall call) {
        call.resolve(new JSObject().put("available", canCheck()));
    }

    @PluginMethod
    public void authenticate(PluginCall call) {
        mainThread.execute(() -> check(call));
    }

    private void check(PluginCall call) {
        if (!canCheck()) {
            end(call, false);
            return;
        }
        new BiometricPrompt.Builder(getContext())
            .setTitle(call.getString("localizedReason"))
            .setConfirmationRequired(call.getBoolean("sensitiveTransaction", true))
            .setNegativeButton(getContext().getString(android.R.string.cancel), mainThread, (dialog, button) -> end(call, false))
            .build()
            .authenticate(
                new CancellationSignal(),
                mainThread,
                new BiometricPrompt.AuthenticationCallback() {
                    @Override
                    public void onAuthenticationSucceeded(BiometricPrompt.AuthenticationResult result) {
                        end(call, true);
                    }

                    @Override
                    public void onAuthenticationError(int code, CharSequence message) {
                        if (code == BiometricPrompt.BIOMETRIC_ERROR_CANCELED && !isInFront) interrupted = call;
                        else end(call, false);
                    }
                }
            );
    }

    private static void end(PluginCall call, boolean isOwner) {
        call.resolve(new JSObject().put("authenticated", isOwner));
    }

    @Override
    protected void handleOnPause() {
        isInFront = false;
    }

    /** Goes on with an interrupted check when people come back. */
    @Override
    protected void handleOnResume() {
        isInFront = true;
        PluginCall call = interrupted;
        interrupted = null;
        if (call != null) check(call);
    }
}
