package app.talvora;

import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import java.util.concurrent.Executor;

/** The phone's half of a port. All calls come on one thread, so whatever waits goes through `answer`. */
public abstract class Half extends Plugin {

    protected interface Work {
        /** Does the work, and answers with what it brings. Null when there is nothing to tell. */
        JSObject run() throws Exception;
    }

    /** Does the work on another thread and answers with what it brings, or with its failure. */
    protected static void answer(PluginCall call, Executor thread, Work work) {
        thread.execute(() -> {
            try {
                JSObject result = work.run();
                if (result == null) call.resolve();
                else call.resolve(result);
            } catch (Exception error) {
                call.reject(String.valueOf(error.getMessage()), error);
            }
        });
    }
}
