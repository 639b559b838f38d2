package app.talvora.push;

import android.content.Context;

/** The phone's push service. It brings its events to `PushMessagesPlugin`. */
public interface PushService {
    boolean isAvailable(Context context);

    /** Asks for a token, and waits for the network. Null when the token comes as an event. */
    String requestToken(Context context) throws Exception;
}
