namespace Tessaroon;

/// <summary>Meant to show the offset once one of its keys is pressed. At present, the text is always empty.</summary>
public sealed class scrOffsetText : Component
{
    private Text text = null!;

    public override void Start()
    {
        text = Get<Text>()!;
        text.Color = Color.Clear;
    }

    public override void Update()
    {
        if (Input.WentDown(KeyCode.LeftBracket) || Input.WentDown(KeyCode.RightBracket)) text.Color = new Color(0, 0, 1);
    }
}
