/*
 * Picks the voice and volume from the tags in a line and plays a sound for typed letters.
 * TypeLetter calls CheckSpeechEvents before VoiceBlip, so a tag already counts for the letter
 * right behind it. DisplayText calls ResetSpeech for each line, so neither voice nor volume
 * carries over.
 */
namespace Tessaroon;

/// <summary>Each figure has a voice, and each voice a colour in the text.</summary>
public abstract partial class PemmelCutsceneScript
{
    private const string QuietSize = "size=45";
    private const float QuietVolume = 0.2f;

    /// <summary>The least seconds between two sounds.</summary>
    public float speech_sound_delay = 0.07f;
    public float speech_sound_timer;
    public SfxSound speech_previous_talking = SfxSound.SpeechOverseer, speech_current_talking = SfxSound.SpeechOverseer;
    public float speech_default_volume = 0.5f, speech_volume = 0.5f;

    /// <summary>
    /// Index of the next tag in line.Speech; ShowLine sets it back to 0.
    /// </summary>
    private int curSpeechEvent;

    public void ResetSpeech()
    {
        speech_sound_timer = 0;
        speech_previous_talking = speech_current_talking = SfxSound.SpeechOverseer;
        speech_volume = speech_default_volume;
    }

    /// <summary>Takes over who speaks once so many letters are shown.</summary>
    public void CheckSpeechEvents(int c)
    {
        while (curSpeechEvent < line.Speech.Count && line.Speech[curSpeechEvent].iTime <= c)
            RunSpeechEvent(line.Speech[curSpeechEvent++]);
    }

    public void RunSpeechEvent(SpeechEvent s)
    {
        string tag = s.sTag.ToLowerInvariant();
        // Only one earlier voice is kept: after #ff9999 and then #cc6600, "/color" returns to
        // SpeechDedezod. The closing tag begins with a slash, so it doesn't overwrite the kept
        // voice.
        if (tag.StartsWith("color", StringComparison.Ordinal)) speech_previous_talking = speech_current_talking;
        switch (tag)
        {
            case "color=#ffffff": speech_current_talking = SfxSound.SpeechOverseer; break;
            case "color=#ff9999": speech_current_talking = SfxSound.SpeechDedezod; break;
            case "color=#cc6600": speech_current_talking = SfxSound.SpeechSef; break;
            // Says nothing aloud.
            case "color=#cbe1ff": speech_current_talking = 0; break;
            case "/color": speech_current_talking = speech_previous_talking; break;
            case QuietSize: speech_volume = QuietVolume; break;
            case "/size": speech_volume = speech_default_volume; break;
        }
    }

    public void VoiceBlip(char ch)
    {
        // Update counts the timer down. With letters every 0.04 seconds and a delay of 0.07, about
        // every second letter sounds. Spaces and punctuation leave the timer alone.
        if (speech_sound_timer > 0 || !char.IsLetterOrDigit(ch) || speech_current_talking <= 0) return;
        scrSfx.instance.OrNull()?.PlaySfx(
            speech_current_talking, MixerGroup.InterfaceParent, speech_volume, Chance.Range(1f, 1.1f));
        speech_sound_timer = speech_sound_delay;
    }
}
