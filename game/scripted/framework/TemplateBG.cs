namespace Tessaroon;

/// <summary>The smallest background that follows a song, as a template to copy.</summary>
public sealed class TemplateBG : PemmelBGScript
{
    public override void OnCreate()
    {
        base.OnCreate();
        bpms = [(0, 150)];
        mb(1, FunnyText, -1);
        SortTables();
    }

    private static void FunnyText() => Log.Message("Yee haw!");
}
