namespace Tessaroon;

/// <summary>Starts the background video in step with the song.</summary>
public sealed partial class scrVfxPlus
{
    /// <summary>In seconds: less is not seen, and each correction may skip or repeat a frame.</summary>
    private const double MostVideoDrift = 0.05;

    public VideoPlayer? videoBG;
    /// <summary>Seconds by which the video runs ahead of the song.</summary>
    public float vidOffset;
    /// <summary>The video was started in this run.</summary>
    public bool hasPlayed;

    public bool shouldPlayVideo => Persistence.visualEffects == VisualEffects.Full;

    private void FindVideo()
    {
        if (scnGame.instance.Exists()) videoBG = scnGame.instance.videoBG;
        else if (videoBG is { Path: not null } && shouldPlayVideo)
        {
            videoBG.Object.SetActive(true);
            videoBG.Stop();
            videoBG.Prepare();
        }
    }

    private void RunVideo()
    {
        if (!videoBG.Exists() || !videoBG.Object.IsActive) return;
        double countdown = cond.separateCountdownTime ? cond.crotchetAtStart * cond.adjustedCountdownTicks : 0;
        double due = cond.songposition_minusi - countdown + vidOffset;
        if (!hasPlayed && !videoBG.IsPlaying && due >= 0 && videoBG.IsPrepared) StartVideo(due);
        else if (videoBG.IsPlaying && Math.Abs(videoBG.Seconds - due) > MostVideoDrift) videoBG.Seconds = due;
    }

    private void StartVideo(double seconds)
    {
        if (shouldPlayVideo) videoBG!.Play();
        else videoBG!.Stop();
        hasPlayed = true;
        videoBG.Speed = cond.song.Pitch;
        videoBG.Seconds = seconds;
        if (scnGame.instance.Exists()) scnGame.instance.editorBG.OrNull()?.SetActive(false);
    }
}
