package com.huawei.hms.aaid;
public class HmsInstanceId {
HmsInstanceId() {  }
public static com.huawei.hms.aaid.HmsInstanceId getInstance(android.content.Context p0) { return null; }
public String getToken(String p0, String p1) throws com.huawei.hms.common.ApiException { return null; }
}
