/*
 * Gives a portal the parts that show its medals: a scaled holder with a layout and an inactive
 * medal as its prefab, a text for the count and, where medals are required, a lock.
 * PortalTemplate.Make calls Add for worlds with at least one medal, after the portal has its
 * picture and stats, because Add finds the window as the picture's parent and hangs the count on
 * the stats. What it makes is stored in the portal's fields.
 */
namespace Tessaroon;

/// <summary>
/// Adds medals to the window of a story world, one for each section. If medals unlock the world, also adds which ones are
/// required.
/// </summary>
internal static class MedalsTemplate
{
    private const int MaxLargeMedals = 8;
    private const float LargeScale = 0.28f, LargeSpacing = 1.85f, SmallScale = 0.18f, SmallSpacing = 1.6f;

    public static void Add(scrPortal portal)
    {
        // With 8 medals, the scale is 0.28 and the spacing 1.85; with 9, they are 0.18 and 1.6.
        bool areSmall = GCNS.worldData[portal.world].medalCount > MaxLargeMedals;
        Transform window = portal.sprPortal!.Transform.Parent!;
        SceneObject holder = portal.pemmelStats = WorldParts.Holder(window, "Medals", new Vector2(0, 0.15f));
        holder.Transform.LocalScale = new Vector3(areSmall ? SmallScale : LargeScale);
        SceneObject prefab = Vorivi_Medal.MakeRow(holder.Transform, 1, 0)[0].Object;
        prefab.SetActive(false);
        var layout = new MedalLayout { medalSpacing = areSmall ? SmallSpacing : LargeSpacing, medalPrefab = prefab };
        holder.Add(layout);
        portal.medalLayout = layout;
        // A child of the stats rather than of the holder, so the holder's scale doesn't shrink the
        // text.
        RectTransform countArea = Widgets.Area(
            portal.stats.Object.RectTransform, "Medal Count", new Vector2(0.5f), new Vector2(0, -52), new Vector2(170, 40));
        portal.medalCount = WorldTexts.AddTo(countArea, 15, Color.White);
        portal.medalCount.MinFontSize = 10;
        if (GCNS.worldData[portal.world].requiredMedals > 0) AddLock(portal, window);
    }

    /// <summary>Adds a text for the world from which medals are required, and one for their number.</summary>
    private static void AddLock(scrPortal portal, Transform window)
    {
        SceneObject holder = portal.pemmelLock = WorldParts.Holder(window, "Medal Lock", new Vector2(0, -0.85f));
        SpriteRenderer medal = WorldParts.Picture(holder.Transform, "Medal", Content.FindSprite("figures/medal/front-2"), 5);
        medal.Transform.LocalScale = new Vector3(0.3f);
        portal.medalRequirementWorld = AddText(-0.42f);
        portal.medalRequirementCount = AddText(0.42f);
        holder.SetActive(false);

        // Places a text at the height of the medal, left of it for -0.42 and right for 0.42. Its
        // order of 5 is above the 3 of the stats.
        Text AddText(float x)
        {
            RectTransform board = WorldTexts.Area("Text", holder.Transform, new Vector2(x, 0), new Vector2(44, 24));
            board.Get<Canvas>()!.SortingOrder = 5;
            return WorldTexts.AddTo(board, 15, Color.White);
        }
    }
}
