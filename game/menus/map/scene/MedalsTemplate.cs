namespace Tessaroon;

/// <summary>
/// Adds medals to the window of a story world, one for each section. If medals unlock the world, also adds which ones are
/// required.
/// </summary>
internal static class MedalsTemplate
{
    private const int ManyMedals = 8;
    private const float Size = 0.28f, Spacing = 1.85f, SizeOfMany = 0.18f, SpacingOfMany = 1.6f;

    public static void Add(scrPortal portal)
    {
        bool isMany = GCNS.worldData[portal.world].medalCount > ManyMedals;
        Transform window = portal.sprPortal!.Transform.Parent!;
        SceneObject holder = portal.pemmelStats = WorldParts.Holder(window, "Medals", new Vector2(0, 0.15f));
        holder.Transform.LocalScale = new Vector3(isMany ? SizeOfMany : Size);
        SceneObject pattern = Vorivi_Medal.MakeRow(holder.Transform, 1, 0)[0].Object;
        pattern.SetActive(false);
        var layout = new MedalLayout { medalSpacing = isMany ? SpacingOfMany : Spacing, medalPrefab = pattern };
        holder.Add(layout);
        portal.medalLayout = layout;
        RectTransform line = Widgets.Area(
            portal.stats.Object.RectTransform, "Medal Count", new Vector2(0.5f), new Vector2(0, -52), new Vector2(170, 40));
        portal.medalCount = MapWriting.Write(line, 15, Color.White);
        portal.medalCount.SmallestSize = 10;
        if (GCNS.worldData[portal.world].requiredMedals > 0) AddLock(portal, window);
    }

    /// <summary>Adds a text for the world from which medals are required, and one for their number.</summary>
    private static void AddLock(scrPortal portal, Transform window)
    {
        SceneObject holder = portal.pemmelLock = WorldParts.Holder(window, "Medal Lock", new Vector2(0, -0.85f));
        SpriteRenderer medal = WorldParts.Picture(holder.Transform, "Medal", Content.FindSprite("figures/medal/front-2"), 5);
        medal.Transform.LocalScale = new Vector3(0.3f);
        portal.medalRequirementWorld = Line(-0.42f);
        portal.medalRequirementCount = Line(0.42f);
        holder.SetActive(false);

        Text Line(float x)
        {
            RectTransform board = MapWriting.Board("Text", holder.Transform, new Vector2(x, 0), new Vector2(44, 24));
            board.Get<Canvas>()!.SortingOrder = 5;
            return MapWriting.Write(board, 15, Color.White);
        }
    }
}
