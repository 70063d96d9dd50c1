namespace Tessaroon;

/// <summary>
/// Detects audio dropouts, during which the audio clock falls behind, and restarts the map with a larger buffer. This check only
/// runs on the map, where a restart does no harm.
/// </summary>
public sealed partial class scnLevelSelect
{
    private const float HitchSeconds = 0.2f, MeasurementSeconds = 1, MinPlayedSeconds = 0.75f;
    private const int MaxBufferSize = 2048;

    /// <summary>Static, so that it survives the restart of the map.</summary>
    private static bool _shouldShowAudioBufferChangeNotification;

    /// <summary>Seconds since the current measurement began; 0 if there is none.</summary>
    private double _audioBufferCheckTime;
    private double _audioBufferCheckDspTime;
    private bool _audioBufferCheckedSkippedLastFrame;

    private void CheckAudioBreak()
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
        else if ((_audioBufferCheckTime += seconds) >= MeasurementSeconds)
        {
            _audioBufferCheckTime = 0;
            if (Audio.Clock - _audioBufferCheckDspTime < MinPlayedSeconds) EnlargeBuffer();
        }
    }

    private static void EnlargeBuffer()
    {
        if (Persistence.audioBufferSize >= MaxBufferSize) return;
        Persistence.audioBufferSize *= 2;
        _shouldShowAudioBufferChangeNotification = true;
        controller.Restart(fromBeginning: false);
    }
}
