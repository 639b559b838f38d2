package app.talvora.push;

import android.os.Bundle;
import com.huawei.hms.push.HmsMessageService;
import com.huawei.hms.push.RemoteMessage;
import java.io.IOException;
import org.json.JSONException;
import org.json.JSONObject;

/** The service that Huawei's push service starts for each message, mostly while the app is closed. It has ten seconds. */
public class HuaweiMessages extends HmsMessageService {

    @Override
    public void onMessageReceived(RemoteMessage message) {
        String data = message == null ? null : message.getData();
        if (data == null) return;
        try {
            PushMessagesPlugin.receiveMessage(this, new JSONObject(data));
        } catch (IOException | JSONException lost) {
            // The phone is full, or the message isn't one of the airline's. It stays in the inbox on the server.
        }
    }

    @Override
    public void onNewToken(String token) {
        onNewToken(token, null);
    }

    @Override
    public void onNewToken(String token, Bundle bundle) {
        try {
            PushMessagesPlugin.receiveToken(this, token);
        } catch (IOException | JSONException full) {
            // The next start asks for the token again.
        }
    }
}
