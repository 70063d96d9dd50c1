namespace Tessaroon;

/// <summary>Beats until the tile under the planet opens, each with its number and its tick.</summary>
public sealed partial class scnMinesweeper
{
    /// <summary>A tick is heard where its number is seen.</summary>
    private const double TickEarlySeconds = 0.01;

    private readonly List<AudioSource> countdownTicks = [];
    private Vector2 countdownHome;

    private void Count(int beat, bool hasMoved)
    {
        bool isOnHidden = field.tileValue[selectedFloor] == 0 && madeFirstMove;
        if (!(readySetGo || isOnHidden) || won || dead || doingEnding) return;
        int last = CountdownBeats + timerStartPosition + 2, remaining = last - beat;
        // A picture that took long may have passed over the last beat.
        if (remaining <= 0 && lastBeat < last) Finish();
        else if (!readySetGo && remaining > 0 && remaining <= CountdownBeats) uiController.txtCountdown.Content = $"{remaining}";
        if (hasMoved) ScheduleCountdownAudio(beat + 1, CountdownBeats);
    }

    private void Finish()
    {
        if (readySetGo)
        {
            controller.responsive = true;
            readySetGo = false;
            return;
        }
        uiController.txtCountdown.Content = "";
        TryRevealTile(selectedFloor);
    }

    /// <summary>
    /// On the planet that stands, where the player looks: anywhere else it would hide a number of the board. The tiles of the
    /// last board have none, and are smaller than it.
    /// </summary>
    private void PlaceCountdown()
    {
        RectTransform place = uiController.txtCountdown.RectTransform;
        if (won || isLastStage) place.AnchoredPosition = countdownHome;
        else place.MoveXY(controller.camy.camobj.WorldToScreen(controller.chosenPlanet.Transform.Position));
    }

    /// <summary>They sink, so that one can tell without looking how long it still takes.</summary>
    private void ScheduleCountdownAudio(int beat, int duration)
    {
        countdownTicks.Clear();
        for (int i = 0; i < duration; i++)
        {
            double time = conductor.dspTimeSongPosZero + conductor.crotchetAtStart * (beat + i) / conductor.song.Pitch;
            AudioSource tick = AudioManager.Play("sndHat", time - TickEarlySeconds, conductor.hitSoundGroup);
            tick.Pitch = 1 - 0.9f * i / duration;
            countdownTicks.Add(tick);
        }
    }

    /// <summary>One that sounds already ends by itself.</summary>
    private void StopCountdownAudio()
    {
        foreach (AudioSource tick in countdownTicks)
            if (tick.Exists() && tick.ClipSeconds == 0) tick.Stop();
        countdownTicks.Clear();
    }
}
