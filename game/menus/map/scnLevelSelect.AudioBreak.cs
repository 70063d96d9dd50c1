namespace Tessaroon;

/// <summary>
/// Detects audio dropouts, during which the audio clock falls behind, and restarts the map with a larger buffer. This check only
/// runs on the map, where a restart does no harm.
/// </summary>
public sealed partial class scnLevelSelect
{
    private const float HitchSeconds = 0.2f, WindowSeconds = 1, LeastHeardSeconds = 0.75f;
    private const int LargestBuffer = 2048;

    /// <summary>Static, so that it survives the restart of the map.</summary>
    private static bool _shouldShowAudioBufferChangeNotification;

    /// <summary>Seconds since the current measurement began; 0 if there is none.</summary>
    private double _audioBufferCheckTime;
    private double _audioBufferCheckDspTime;
    private bool _audioBufferCheckedSkippedLastFrame;

    public void CheckAudioBreak()
    {
        if (Audio.IsPaused) return;
        float seconds = Time.RealDelta;
        if (seconds >= HitchSeconds)
        {
            Log.Message($"Skipping audio break checking. Detected delta time: {seconds}");
            _audioBufferCheckTime = 0;
            _audioBufferCheckedSkippedLastFrame = true;
        }
        else if (_audioBufferCheckedSkippedLastFrame) _audioBufferCheckedSkippedLastFrame = false;
        else if (_audioBufferCheckTime == 0)
        {
            _audioBufferCheckTime = seconds;
            _audioBufferCheckDspTime = Audio.Clock;
        }
        else if ((_audioBufferCheckTime += seconds) >= WindowSeconds)
        {
            _audioBufferCheckTime = 0;
            if (Audio.Clock - _audioBufferCheckDspTime < LeastHeardSeconds) EnlargeBuffer();
        }
    }

    private static void EnlargeBuffer()
    {
        if (Persistence.audioBufferSize >= LargestBuffer) return;
        Persistence.audioBufferSize *= 2;
        _shouldShowAudioBufferChangeNotification = true;
        controller.Restart(fromBeginning: false);
    }
}
