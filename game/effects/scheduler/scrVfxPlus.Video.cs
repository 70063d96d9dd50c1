namespace Tessaroon;

/// <summary>Starts the background video in step with the song.</summary>
public sealed partial class scrVfxPlus
{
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

    private void StartVideoWhenDue()
    {
        if (hasPlayed || !videoBG.Exists() || !videoBG.Object.IsActive || videoBG.IsPlaying || !videoBG.IsPrepared) return;
        double countdown = cond.separateCountdownTime ? cond.crotchetAtStart * cond.adjustedCountdownTicks : 0;
        if (cond.songposition_minusi < countdown - vidOffset) return;
        if (shouldPlayVideo) videoBG.Play();
        else videoBG.Stop();
        hasPlayed = true;
        videoBG.Speed = cond.song.Pitch;
        videoBG.Seconds = cond.songposition_minusi - countdown + vidOffset;
        if (scnGame.instance.Exists()) scnGame.instance.editorBG.OrNull()?.SetActive(false);
    }
}
