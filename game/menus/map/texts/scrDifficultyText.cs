namespace Tessaroon;

/// <summary>In debug mode, the keys I and O on the map shrink and widen the angle within which presses count.</summary>
public sealed class scrDifficultyText : Component
{
    /// <summary>
    /// The key under which the angle is saved. It is read at the start of a scene if <see cref="GCS.d_customhitmargins"/> is set.
    /// </summary>
    public const string SaveKey = "difficulty";
    private const float HitMarginStepDeg = 3;

    private Text text = null!;

    public override void Start()
    {
        text = Get<Text>()!;
        text.Color = Color.Clear;
    }

    public override void Update()
    {
        text.Enabled = QelC.debug;
        if (!QelC.debug) return;
        if (Input.WentDown(KeyCode.I)) Change(-HitMarginStepDeg);
        if (Input.WentDown(KeyCode.O)) Change(HitMarginStepDeg);
    }

    public static void SaveDifficulty()
    {
        KeyValueStore.SetFloat(SaveKey, GCS.HITMARGIN_COUNTED);
        KeyValueStore.Save();
    }

    private void Change(float byDeg)
    {
        GCS.HITMARGIN_COUNTED += byDeg;
        SaveDifficulty();
        text.Color = Palette.Sky;
        text.Content = $"{GCS.HITMARGIN_COUNTED:0}°";
        Log.Message($"Presses count within {text.Content}");
    }
}
