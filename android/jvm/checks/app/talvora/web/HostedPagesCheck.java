package app.talvora.web;

import static app.talvora.Checks.same;

import java.util.ArrayList;
import java.util.List;
import java.util.function.Consumer;

public class HostedPagesCheck {

    public static void run() {
        List<String> told = new ArrayList<>();
        PageLoads loads = new PageLoads((event, detail) -> told.add(event + " " + detail));
        Consumer<String> expect = all -> {
            same("what the app hears", String.join(", ", told).replaceAll("[{}\"]", ""), all);
            told.clear();
        };
        // The address may come before the document.
        loads.progress(10);
        loads.move("a", 0);
        loads.begin("a", 0);
        loads.finish("a", 0);
        loads.finish("a", 0);
        expect.accept("onAddressChange url:a,historyIndex:0, onLoadStart url:a, onProgress percent:100, onLoadStop ");
        // Whatever comes in the place of a page that couldn't be loaded isn't a new one.
        loads.fail("b", 0, "-1", "");
        same("a page that couldn't be loaded", loads.isLost() + " " + loads.isUnsent(), "true false");
        loads.move("b", 1);
        loads.finish("b", 1);
        expect.accept(
            "onLoadStart url:b, onAddressChange url:b,historyIndex:0, " +
            "onLoadError type:-1,description:, " +
            "onAddressChange url:b,historyIndex:1, onProgress percent:100, onLoadStop "
        );
        loads.refuse(503);
        loads.finish("b", 1);
        expect.accept("onLoadStart url:b, onLoadError type:HTTP 503,description:, onProgress percent:100, onLoadStop ");

        PageHistory history = new PageHistory();
        for (int place = 0; place < 4; place++) history.arrive(place, "page " + place);
        same("the way back", history.stepsBack(3), -1);
        history.passOver(2);
        history.passOver(1);
        same("the way back over two pages that only led on", history.stepsBack(3) + " " + history.indexOf(3), "-3 1");
        history.arrive(1, "form");
        same("the way back from a new page in their place", history.stepsBack(1), -1);
        same("the way back from an unsent form's answer leads to the form", history.holdsForm(2, true), true);
        same("the way back from one that has taken the form's place", history.holdsForm(1, true), false);
        same("the way back from one that may have been sent", history.holdsForm(2, false) + " " + history.lastUrl(), "false form");
        same("the way back from an answer that people have gone back to", history.holdsForm(0, false), true);
        history.passOver(0);
        same("the way back when nothing else is there", history.stepsBack(1) + " " + history.indexOf(1), "0 0");

        List<String> made = new ArrayList<>();
        for (String url : new String[] {"about:blank", "DATA:text/html,a\nb", "mailto:a@b.c", "market://data:", "https://a.b"})
            if (HostedViewClient.isMadeHere(url)) made.add(url.substring(0, 5));
        same("what never goes to another app", made.toString(), "[about, DATA:]");

        List<String> page = new ArrayList<>();
        List<String> hosted = new ArrayList<>();
        TouchQueue<String> touches = new TouchQueue<>();
        Consumer<Consumer<String>> first = touches.begin();
        touches.add("down 1");
        touches.add("up 1");
        Consumer<Consumer<String>> second = touches.begin();
        touches.add("down 2");
        second.accept(hosted::add);
        same("touches before the first gesture is clear", page.size() + hosted.size(), 0);
        first.accept(page::add);
        touches.add("up 2");
        same("touches", page + " " + hosted, "[down 1, up 1] [down 2, up 2]");
    }
}
