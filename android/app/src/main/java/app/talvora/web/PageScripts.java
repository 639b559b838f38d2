package app.talvora.web;

import java.util.ArrayList;
import java.util.Arrays;
import java.util.List;
import org.json.JSONObject;

/** Lets scripts run only where they may. A page can replace any function, but neither "location" nor "top". */
final class PageScripts {

    /** A script that runs in the top document alone. Start scripts would also run in the frames of a page. */
    static String forTopDocument(String script) {
        return when("window === top", script);
    }

    static String forOrigins(List<String> origins, String script) {
        List<String> conditions = new ArrayList<>(Arrays.asList("false"));
        for (String origin : origins) conditions.add("location.origin === " + JSONObject.quote(origin));
        return when(String.join(" || ", conditions), script);
    }

    private static String when(String condition, String script) {
        return "if (" + condition + ") {\n" + script + "\n}";
    }

    private PageScripts() {}
}
