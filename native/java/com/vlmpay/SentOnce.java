package com.vlmpay;

import android.content.Context;
import com.facebook.react.modules.network.OkHttpClientProvider;
import java.io.File;
import java.io.IOException;
import okhttp3.Cache;
import okhttp3.MediaType;
import okhttp3.Request;
import okhttp3.RequestBody;
import okio.BufferedSink;

/**
 * A body that leaves the phone once. When a connection breaks, Android's client would quietly send the request again,
 * and a payment that had reached the bank would be made twice.
 */
public final class SentOnce extends RequestBody {
  private final RequestBody body;

  private SentOnce(RequestBody body) {
    this.body = body;
  }

  /** For all that the app sends from now on. */
  public static void always(Context context) {
    // The bank needn't send a page again that hasn't changed. One cache for all: two would spoil each other's files.
    Cache cache = new Cache(new File(context.getCacheDir(), "http-cache"), 10 << 20);
    OkHttpClientProvider.setOkHttpClientFactory(
        () ->
            OkHttpClientProvider.createClientBuilder()
                .cache(cache)
                .addInterceptor(chain -> chain.proceed(once(unkept(chain.request()))))
                .build());
  }

  /**
   * What belongs to a user has no place on the phone's disk, whatever the bank's headers allow. Pictures pass here, too.
   */
  private static Request unkept(Request request) {
    boolean isForEverybody = request.url().encodedPath().contains("/cms/");
    return isForEverybody ? request : request.newBuilder().header("Cache-Control", "no-store").build();
  }

  private static Request once(Request request) {
    RequestBody body = request.body();
    return body == null ? request : request.newBuilder().method(request.method(), new SentOnce(body)).build();
  }

  @Override
  public boolean isOneShot() {
    return true;
  }

  @Override
  public MediaType contentType() {
    return body.contentType();
  }

  @Override
  public long contentLength() throws IOException {
    return body.contentLength();
  }

  @Override
  public void writeTo(BufferedSink sink) throws IOException {
    body.writeTo(sink);
  }
}
