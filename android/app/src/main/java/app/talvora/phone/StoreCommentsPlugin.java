package app.talvora.phone;

import android.content.ActivityNotFoundException;
import android.content.Intent;
import androidx.activity.result.ActivityResult;
import app.talvora.Half;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.ActivityCallback;
import com.getcapacitor.annotation.CapacitorPlugin;

/** AppGallery's sheet for stars and comments. */
@CapacitorPlugin(name = "InAppComments")
public class StoreCommentsPlugin extends Half {

    private static final String STORE = "com.huawei.appmarket";

    @PluginMethod
    public void requestComments(PluginCall call) {
        Intent sheet = new Intent(STORE + ".intent.action.guidecomment").setPackage(STORE);
        try {
            startActivityForResult(call, sheet, "end");
        } catch (ActivityNotFoundException | SecurityException otherStore) {
            call.reject("The phone has no AppGallery that takes comments", otherStore);
        }
    }

    @ActivityCallback
    private void end(PluginCall call, ActivityResult result) {
        call.resolve(new JSObject().put("result", result.getResultCode()));
    }
}
