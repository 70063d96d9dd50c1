/*
 * Each frame handles the pointer first, then starts a preview that is due, and last moves the bar
 * along with the sound. Dragging changes practiceStart or practiceEnd, and the preview reads both.
 * Releasing the mouse plays the range at once, while HearSoon waits for a rest.
 */
namespace Tessaroon;

/// <summary>Dragging the ends of the range, and hearing the song from there.</summary>
public sealed partial class PracticeTimeline
{
    /// <summary>A key that is held steps many times; the range is heard once it rests.</summary>
    private const float RestSeconds = 0.25f;
    /// <summary>
    /// Infinity means that no preview is waiting, since no time exceeds it.
    /// </summary>
    private double hearTime = double.PositiveInfinity;

    public override void Update()
    {
        Drag();
        if (!dragging && Time.RealNow > hearTime) SongPlayback(true);
        SongUpdate();
    }

    public override void OnDisable() => SongPlayback(false);

    /// <summary>Plays the range as fast as it was chosen, although the game is paused.</summary>
    public void SongPlayback(bool play)
    {
        hearTime = double.PositiveInfinity;
        audioSource.Stop();
        if (!play || conductor.song.Clip is not { } clip) return;
        // The song itself has faded out behind a finished run.
        (audioSource.Clip, audioSource.Volume) = (clip, controller.startVolume);
        // At 150 percent, a custom level with a pitch of 80 plays at 1.5 * 0.8 = 1.2.
        audioSource.Pitch = speedPercent / 100f * (isCLSLevel ? customLevel.levelData.pitch / 100f : 1);
        // A tile can lie before the clip begins or after it ends, hence the limits.
        audioSource.ClipSeconds = Math.Clamp(conductor.ClipSecondsAt(FloorToTime(practiceStart)), 0, clip.Seconds);
        audioSource.Play();
    }

    public void SongUpdate()
    {
        playBar.Object.SetActive(audioSource.IsPlaying);
        if (!audioSource.IsPlaying || levelDur <= 0) return;
        double songSeconds = audioSource.ClipSeconds - conductor.ClipSecondsAt(0);
        if (songSeconds >= FloorToTime(practiceEnd)) audioSource.Stop();
        playBar.SetAnchorPosX(timeline.Size.X * Numbers.Clamp01((float)songSeconds / levelDur));
    }

    /// <summary>
    /// Each call moves the moment further away, so only the last of several quick steps is heard.
    /// </summary>
    private void HearSoon()
    {
        audioSource.Stop();
        hearTime = Time.RealNow + RestSeconds;
    }

    private void Drag()
    {
        if (QelInput.WentDown(KeyCode.Mouse0))
        {
            dragging = border.ContainsLocal(PointerIn(border));
            // For a range from 10 to 20 the middle is 15: a press on tile 15 takes the end, one on
            // 14 the start.
            dragEndpoint = TileUnderPointer() >= (practiceStart + practiceEnd) / 2;
        }
        if (!dragging) return;
        if (QelInput.WentUp(KeyCode.Mouse0))
        {
            dragging = false;
            SongPlayback(true);
            return;
        }
        int tile = TileUnderPointer(), before = dragEndpoint ? practiceEnd : practiceStart;
        if (tile == before && !QelInput.WentDown(KeyCode.Mouse0)) return;
        if (dragEndpoint) practiceEnd = tile;
        else practiceStart = tile;
        UpdatePositions(dragEndpoint, updateVerticalIndex: true);
    }

    /// <summary>
    /// X counts from the centre: at -200 in a width of 800 the share is 0.25, or 30 seconds of a
    /// level lasting 120.
    /// </summary>
    private int TileUnderPointer() =>
        TimeToFloor(Numbers.Clamp01(0.5f + PointerIn(timeline).X / timeline.Size.X) * levelDur);

    private static Vector2 PointerIn(RectTransform area)
    {
        Vector3 place = area.ToLocal(new Vector3(Input.MousePosition, 0));
        return new Vector2(place.X, place.Y);
    }
}
