namespace Tessaroon;

/// <summary>Creates the rows of level buttons, one for each world of the phone menu.</summary>
public sealed class MobileMenuSublevelBrowserGenerator : QuorBase
{
    private const float SelectedScale = 1.25f, TiltDeg = 5, TiltSeconds = 1, PulseSeconds = 0.5f;
    private const float ButtonWidth = 135, NarrowButtonWidth = 118.8f;
    private static readonly Color crownNumberColor = QelUtils.HexToColor("333333"), storyNumberColor = QelUtils.HexToColor("D6D6D6");
    private static readonly Vector2 storyButtonFaceSize = new(130);

    /// <summary>Cache of the buttons' pictures, filled on first use.</summary>
    public static readonly Dictionary<string, Sprite?> spriteVariantsDict = [];

    /// <summary>Parent of all rows, which slides in from below.</summary>
    public RectTransform container = null!;
    /// <summary>The rows by world.</summary>
    public readonly Dictionary<string, RectTransform> submenu = [];

    /// <summary>Long rows have smaller buttons.</summary>
    public static float ScaleFor(int buttons) => buttons switch { < 10 => 1, 10 => 0.88f, _ => 0.8f };

    /// <summary>Null when there is no such picture.</summary>
    public static Sprite? GetOrLoadSpriteVariant(string spriteName, string variantKey, bool locked)
    {
        string name = spriteName + (variantKey.Length > 0 ? "_" + variantKey : "") + (locked ? "_locked" : "");
        if (!spriteVariantsDict.TryGetValue(name, out Sprite? sprite))
            spriteVariantsDict[name] = sprite = Content.LoadDrawing("figures/submenu")?.Find(name);
        return sprite;
    }

    /// <summary>
    /// Creates the row of a world. It shows the levels that the player has passed and the next one, or all of them after an
    /// attempt at the last one.
    /// </summary>
    public void GenerateSubmenu(string world)
    {
        GCNS.WorldData data = worldData[world];
        if (data.levelCount <= 0) return;
        int progress = Persistence.GetLevelTutorialProgress(data.index);
        bool showsAll = Persistence.GetWorldAttempts(data.index) > 0 || progress >= data.levelCount - 1;
        int count = showsAll ? data.levelCount : progress + 1;
        RectTransform row = submenu[world] = LevelRowTemplate.MakeRow(container, world);
        for (int i = 0; i < count; i++) AddButton(row, world, i, count, isBoss: i + 1 == data.levelCount);
        row.Object.SetActive(false);
    }

    private static void AddButton(RectTransform row, string world, int index, int count, bool isBoss)
    {
        bool isCrown = QelUtils.IsCrownWorld(world), isStory = QelUtils.IsPemmel(world);
        bool isSelected = (index + 1 == count && index > 0) || worldData[world].levelCount == 1;
        float scale = ScaleFor(count);
        RectTransform button = LevelRowTemplate.MakeButton(row);
        button.SizeDelta = button.SizeDelta with { X = count > 10 ? NarrowButtonWidth : ButtonWidth };
        button.ScaleXY(scale * (isSelected ? SelectedScale : 1));
        if (isSelected && !isBoss) SwayAndPulse(button, scale);

        Image glow = button.Children[0].Get<Image>()!, face = button.Children[1].Get<Image>()!;
        glow.Sprite = GetOrLoadSpriteVariant("submenu_blank_glow", isStory ? "pemmel" : "", locked: false);
        face.Sprite = isBoss
            ? LevelRowTemplate.LoadBossPicture(world)
            : GetOrLoadSpriteVariant("submenu_blank", isCrown ? "crown" : isStory ? "pemmel" : "", locked: false);
        if (isStory) face.RectTransform.SizeDelta = storyButtonFaceSize;
        string level = $"{world}-{(isBoss ? "X" : index + 1)}";
        button.Get<Button>()!.Clicked += () => MobileMenuController.EnterLevel(level, speedTrial: false);

        Text number = button.Object.GetInChildren<Text>(includeInactive: true)!;
        number.Object.SetActive(!isBoss);
        number.Content = $"{index + 1}";
        if (isCrown) number.Color = crownNumberColor;
        if (isStory) number.Color = storyNumberColor;
        if (isBoss && isCrown) face.DORainbow(10, 0.5f, 1);
    }

    /// <summary>Makes the button of the newest level sway and pulse.</summary>
    private static void SwayAndPulse(RectTransform button, float scale)
    {
        button.LocalEulerDeg = new Vector3(0, 0, TiltDeg);
        button.TurnLocallyTo(-TiltDeg, TiltSeconds, Ease.InOutSine).WithLoops(-1, LoopKind.Yoyo);
        button.ScaleTo(scale, PulseSeconds, Ease.InOutSine).WithLoops(-1, LoopKind.Yoyo);
    }
}
