package android;
public final class R {
public R() {  }
public static final class attr {
public attr() {  }
public static final int action = (int) 16842797;
public static final int alpha = (int) 16843551;
public static final int authorities = (int) 16842776;
public static final int background = (int) 16842964;
public static final int bottom = (int) 16843184;
public static final int button = (int) 16843015;
public static final int checked = (int) 16843014;
public static final int codes = (int) 16843330;
public static final int color = (int) 16843173;
public static final int content = (int) 16843355;
public static final int country = (int) 16843962;
public static final int data = (int) 16842798;
public static final int defaultValue = (int) 16843245;
public static final int description = (int) 16842784;
public static final int direction = (int) 16843217;
public static final int drawable = (int) 16843161;
public static final int enabled = (int) 16842766;
public static final int end = (int) 16843996;
public static final int entries = (int) 16842930;
public static final int format = (int) 16843013;
public static final int fragment = (int) 16843491;
public static final int handle = (int) 16843354;
public static final int height = (int) 16843093;
public static final int host = (int) 16842792;
public static final int icon = (int) 16842754;
public static final int id = (int) 16842960;
public static final int inset = (int) 16843957;
public static final int key = (int) 16843240;
public static final int keySet = (int) 16843739;
public static final int layout = (int) 16842994;
public static final int left = (int) 16843181;
public static final int level = (int) 16844032;
public static final int lines = (int) 16843092;
public static final int max = (int) 16843062;
public static final int mimeType = (int) 16842790;
public static final int min = (int) 16844089;
public static final int mode = (int) 16843134;
public static final int name = (int) 16842755;
public static final int onClick = (int) 16843375;
public static final int order = (int) 16843242;
public static final int password = (int) 16843100;
public static final int path = (int) 16842794;
public static final int permission = (int) 16842758;
public static final int persistent = (int) 16842765;
public static final int port = (int) 16842793;
public static final int process = (int) 16842769;
public static final int progress = (int) 16843063;
public static final int prompt = (int) 16843131;
public static final int radius = (int) 16843176;
public static final int required = (int) 16843406;
public static final int resource = (int) 16842789;
public static final int right = (int) 16843183;
public static final int scheme = (int) 16842791;
public static final int showText = (int) 16843949;
public static final int src = (int) 16843033;
public static final int start = (int) 16843995;
public static final int tag = (int) 16842961;
public static final int text = (int) 16843087;
public static final int theme = (int) 16842752;
public static final int title = (int) 16843233;
public static final int top = (int) 16843182;
public static final int type = (int) 16843169;
public static final int value = (int) 16842788;
public static final int valueType = (int) 16843488;
public static final int version = (int) 16844057;
public static final int versionCode = (int) 16843291;
public static final int versionName = (int) 16843292;
public static final int width = (int) 16843097;
public static final int windowBackground = (int) 16842836;
public static final int x = (int) 16842924;
public static final int y = (int) 16842925;
}
public static final class string {
public string() {  }
public static final int cancel = (int) 17039360;
public static final int copy = (int) 17039361;
public static final int cut = (int) 17039363;
public static final int no = (int) 17039369;
public static final int yes = (int) 17039379;
}
}
