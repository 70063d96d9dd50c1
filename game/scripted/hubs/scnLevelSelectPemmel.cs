namespace Tessaroon;

/// <summary>Lets the planets jump between the worlds of the morning hub, on desktops.</summary>
public sealed class scnLevelSelectPemmel : HubWalk
{
    private const float RowBoundaryY = -3.5f;
    private const int LastKey = 5, CreditsKey = 6;
    private static readonly (int X, int Y) credits = (36, 0);

    public scnPemmelMenu0 hub = null!;
    /// <summary>Whether this visit has begun at the credits.</summary>
    public bool creditsJumped;
    public int lastKey = -1;

    public override void OnCreate()
    {
        if (isMobile) Enabled = false;
        else base.OnCreate();
    }

    public override void Start()
    {
        JumpToWorldPortal(GCS.worldEntrance, instant: true);
        GCS.worldEntrance = null;
    }

    public override void Update()
    {
        if (!AcceptsNumberKeys) return;
        for (int key = 1; key <= LastKey; key++)
            if (Input.WentDown(KeyCode.Alpha0 + key)) JumpWithKey(key);
        if (Input.WentDown(KeyCode.Alpha0 + CreditsKey)) JumpToPosition(credits.X, credits.Y, instant: false);
    }

    /// <summary>
    /// Jumps to the world of a number key, in the row of the planets. The same key again leads to the same world in the other
    /// row. The fifth world is only in the upper one.
    /// </summary>
    public void JumpWithKey(int key)
    {
        if (!AcceptsNumberKeys) return;
        hub.HideSceneText();
        bool isUpper = chosenplanet.Transform.Position.Y > RowBoundaryY, isSameKey = key == lastKey;
        JumpToWorldPortal($"T{key}" + (key == LastKey || isUpper != isSameKey ? "" : "EX"));
        lastKey = key;
    }

    public void JumpToPosition(int x, int y, bool instant) => MovePlanetsTo((x, y), instant);

    /// <summary>Until the ending has been read, each visit starts at the credits.</summary>
    protected override (int X, int Y)? FindJumpTile(string? world)
    {
        if (Persistence.pemmelStoryProgress != Cutscene8.ProgressBeforeEnding || creditsJumped) return TileInFrontOf(world);
        creditsJumped = true;
        return credits;
    }
}
