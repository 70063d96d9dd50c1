namespace Tessaroon;

/// <summary>For developers: two keys change how wide a hit may miss and still count.</summary>
public sealed class scrDifficultyText : Component
{
    private const int Step = 3;

    private Text text = null!;

    public override void Start()
    {
        text = Get<Text>()!;
        text.Color = text.Color.WithAlpha(0);
    }

    public override void Update()
    {
        if (Input.WentDown(KeyCode.I)) Change(-Step);
        if (Input.WentDown(KeyCode.O)) Change(Step);
    }

    public void SaveDifficulty()
    {
        KeyValueStore.SetFloat("difficulty", (float)GCS.HITMARGIN_COUNTED);
        KeyValueStore.Save();
    }

    private void Change(int by)
    {
        GCS.HITMARGIN_COUNTED += by;
        SaveDifficulty();
        text.Color = new Color(0, 0, 1);
        text.Content = $"{GCS.HITMARGIN_COUNTED}";
        Log.Message(text.Content);
    }
}
