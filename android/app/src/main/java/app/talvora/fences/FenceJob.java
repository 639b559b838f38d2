package app.talvora.fences;

import android.app.job.JobParameters;
import android.app.job.JobService;
import java.io.IOException;
import org.json.JSONException;

/** The job that sends the requests of fences once there is a network. */
public class FenceJob extends JobService {

    @Override
    public boolean onStartJob(JobParameters job) {
        new Thread(() -> {
            boolean isDone = false;
            try {
                isDone = new FenceWatch(this).send();
            } catch (IOException | JSONException full) {
                // Android tries again later.
            }
            jobFinished(job, !isDone);
        }).start();
        return true;
    }

    /** Tries once more, since the network has gone. */
    @Override
    public boolean onStopJob(JobParameters job) {
        return true;
    }
}
