package app.talvora.web;

import java.util.TreeSet;

/**
 * A web view's history as people see it. Some pages only lead on to the next one, and would do so again: the way back passes over
 * them.
 */
final class PageHistory {

    private final TreeSet<Integer> passages = new TreeSet<>();
    private int lastPlace = -1;
    private String lastUrl = "";

    /** Notes that the page at a place has gone on without anybody's doing. */
    void passOver(int place) {
        passages.add(place);
    }

    /** Notes that a new page is at a place. */
    void arrive(int place, String url) {
        passages.tailSet(place, true).clear();
        lastPlace = place;
        lastUrl = url;
    }

    /** The address of the page that people saw last. */
    String lastUrl() {
        return lastUrl;
    }

    /**
     * Whether the way back from a form's lost answer leads to the page with the form, as people have filled it in: when they have only
     * gone back to the answer, or the form never left the phone. One that leads to its own address has given its place away.
     */
    boolean holdsForm(int place, boolean isUnsent) {
        return place < lastPlace || (isUnsent && place > lastPlace);
    }

    /** How many pages lie before a place; -1 for no place. */
    int indexOf(int place) {
        return place - passages.headSet(place, false).size();
    }

    /** How many steps lead back to the page before; 0 without one. */
    int stepsBack(int place) {
        int before = place - 1;
        while (passages.contains(before)) before--;
        return before < 0 ? 0 : before - place;
    }
}
