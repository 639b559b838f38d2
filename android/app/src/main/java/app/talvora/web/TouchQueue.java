package app.talvora.web;

import java.util.ArrayDeque;
import java.util.ArrayList;
import java.util.Deque;
import java.util.List;
import java.util.function.Consumer;

/** Holds touches back until it is clear whom their gesture is for. They keep their order, also from gesture to gesture. */
final class TouchQueue<Touch> {

    private static final class Gesture<Touch> {

        final List<Touch> waiting = new ArrayList<>();
        Consumer<Touch> receiver;
    }

    private final Deque<Gesture<Touch>> gestures = new ArrayDeque<>();

    /**
     * Begins a new gesture, to which all belongs that is added from now on. Whoever knows its receiver tells what this answers.
     */
    Consumer<Consumer<Touch>> begin() {
        Gesture<Touch> gesture = new Gesture<>();
        gestures.add(gesture);
        return receiver -> {
            gesture.receiver = receiver;
            deliver();
        };
    }

    void add(Touch touch) {
        gestures.getLast().waiting.add(touch);
        deliver();
    }

    private void deliver() {
        while (gestures.getFirst().receiver != null) {
            Gesture<Touch> first = gestures.getFirst();
            first.waiting.forEach(first.receiver);
            first.waiting.clear();
            // The last gesture may go on.
            if (gestures.size() == 1) return;
            gestures.removeFirst();
        }
    }
}
