namespace Tessaroon;

/// <summary>Lets single letters of its text shake or wave.</summary>
public sealed class LetterMovement : Component
{
    public float ShakeAngleVariance = 3;
    /// <summary>In units of the text's canvas.</summary>
    public float ShakeMagnitude = 0.1f;
    /// <summary>How often per second shaking letters move.</summary>
    public float ShakeUpdateFPS = 10;
    public float WaveAmplitude = 1;
    /// <summary>Number of letters over which the wave is shifted by one second.</summary>
    public float WavePeriod = 6;
    /// <summary>Duration of a wave in seconds, despite the name.</summary>
    public float WaveFrequency = 1;

    private readonly List<int> charsToShake = [], charsToWave = [];
    private float shakeTimer;
    private Text text = null!;

    public override void OnCreate() => text = Get<Text>()!;

    /// <summary>Makes a letter shake. Tags don't count as letters.</summary>
    public void AddCharIndexToShake(int i)
    {
        if (charsToShake.Contains(i)) return;
        charsToShake.Add(i);
        ShakeChar(i);
    }

    public void AddCharIndexToWave(int i)
    {
        if (!charsToWave.Contains(i)) charsToWave.Add(i);
    }

    public void ClearTextEffects()
    {
        charsToShake.Clear();
        charsToWave.Clear();
        text.RestoreLetters();
    }

    /// <summary>Letters that should both shake and wave only wave.</summary>
    public override void Update()
    {
        if (charsToShake.Count > 0 && ShakeUpdateFPS > 0)
        {
            shakeTimer += Time.Delta;
            if (shakeTimer > 1 / ShakeUpdateFPS)
            {
                shakeTimer -= 1 / ShakeUpdateFPS;
                foreach (int i in charsToShake) ShakeChar(i);
            }
        }
        foreach (int i in charsToWave) WaveChar(i);
    }

    public void ShakeChar(int i)
    {
        var shift = new Vector2(Chance.Range(-1f, 1f), Chance.Range(-1f, 1f)) * ShakeMagnitude;
        text.MoveLetter(i, new LetterMove(shift, Chance.Range(-1f, 1f) * ShakeAngleVariance));
    }

    public void WaveChar(int i)
    {
        double turns = (Time.Now + i / WavePeriod) / WaveFrequency;
        text.MoveLetter(i, new LetterMove(new Vector2(0, WaveAmplitude * (float)Math.Sin(2 * Math.PI * turns))));
    }
}
