package android.annotation;
public @interface SuppressLint {
public String[] value();
}
