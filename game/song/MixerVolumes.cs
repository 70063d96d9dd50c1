namespace Tessaroon;

/// <summary>Access to the game's sound groups and their volumes.</summary>
public static class MixerVolumes
{
    extension(QelUtils)
    {
        public static AudioGroup? GetMixerGroup(string path) => AudioManager.Instance.Mixer.FindGroup(path);
        public static AudioGroup? GetMixerGroup(MixerGroup group) => GetMixerGroup(group.ToString());

        public static void SetMixerParameter(string name, float value)
        {
            if (!AudioManager.Instance.Mixer.SetParameter(name, value)) Log.Warning($"Audio Parameter not found: ${name}!");
        }

        public static float GetMixerParameter(string name) =>
            AudioManager.Instance.Mixer.TryGetParameter(name, out float value) ? value : 0;

        /// <summary>
        /// Sets a volume, on a scale where 0 is silent and 1 is full. Each tenth changes the volume by 2 dB up to 1, and by 1 dB
        /// beyond that.
        /// </summary>
        public static void SetMixerVolume(string name, float volume) => SetMixerParameter(name, ToDecibels(volume));

        internal static float ToDecibels(float volume) => volume <= 0 ? -80 : volume <= 1 ? 20 * (volume - 1) : 10 * (volume - 1);
    }
}
