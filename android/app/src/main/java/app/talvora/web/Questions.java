package app.talvora.web;

import java.util.Map;
import java.util.concurrent.ConcurrentHashMap;
import java.util.concurrent.atomic.AtomicInteger;
import java.util.function.Consumer;

/** What the phone has asked the page, with whoever waits for the answer. */
final class Questions {

    private final Map<Integer, Consumer<Object>> waiting = new ConcurrentHashMap<>();
    private final AtomicInteger last = new AtomicInteger();

    /** Notes a question, and answers its number. */
    int ask(Consumer<Object> answer) {
        int question = last.incrementAndGet();
        waiting.put(question, answer);
        return question;
    }

    /** Hands an answer to whoever waits for it. Only the first one counts. */
    void answer(int question, Object answer) {
        Consumer<Object> asker = waiting.remove(question);
        if (asker != null) asker.accept(answer);
    }
}
