namespace Tessaroon;

/// <summary>
/// A chain that sways in the wind. One chain spans the screen and carries the buttons, another one carries the lanterns of a
/// world.
/// </summary>
public sealed class PauseMenuChain : QuorBase
{
    /// <summary>One of the waves that make up the chain's shape.</summary>
    /// <param name="frequency">Units of the canvas per radian: higher values make longer waves.</param>
    public readonly record struct SineWave(float amplitude, float frequency, float offset, float speed)
    {
        public float At(float x, double seconds) => amplitude * MathF.Sin((float)(x / frequency + offset + speed * seconds));
    }

    private const float linkLength = 19.8f;
    private const int MinLinks = 30;
    /// <summary>Links per unit of the window's aspect ratio, because wider windows need more.</summary>
    private const float LinksPerAspect = 15;

    public int linkCount = MinLinks;
    public SineWave[] sineWaves = [];
    /// <summary>Whether the chain moves up to make room for the practice timeline, a speed trial or the medals.</summary>
    public bool modifyHeight;
    /// <summary>Whether the number of links follows the aspect ratio of the window.</summary>
    public bool modifyLinks;
    /// <summary>The links from left to right. The rightmost one was created first.</summary>
    public List<PauseMenuChainLink> links = [];

    public float xOffset => -linkCount * linkLength / 2;

    public override void Update() => UpdateShape();

    public override void LateUpdate()
    {
        if (modifyLinks) UpdateLinks();
    }

    public void UpdateLinks()
    {
        ModifyCount();
        if (links.Count == linkCount) return;
        foreach (PauseMenuChainLink link in links) link.Object.Destroy();
        InitLinks();
    }

    public void InitLinks()
    {
        links = [];
        for (int i = 0; i < linkCount; i++) links.Insert(0, PauseTemplate.AddChainLink(Object.RectTransform));
        UpdateShape();
    }

    public void ModifyCount() => linkCount = Math.Max(MinLinks, (int)(Window.Aspect * LinksPerAspect));

    public void UpdateHeight()
    {
        const float practiceY = 35, medalsY = 15;
        if (!modifyHeight || !(controller.gameworld || controller.currFloor is { freeroam: true } or { freeroamGenerated: true }))
            return;
        float y = GCS.practiceMode ? practiceY : PauseMedals.IsStoryBoss || GCS.speedTrialMode ? medalsY : 0;
        Object.RectTransform.AnchoredPosition = new Vector2(0, y);
    }

    private void UpdateShape()
    {
        Vector2 from = JointPosition(0);
        for (int i = 0; i < links.Count; i++)
        {
            Vector2 to = JointPosition(i + 1), delta = to - from;
            RectTransform link = links[i].rectTransform;
            link.AnchoredPosition = new Vector2(from.X + xOffset, from.Y);
            link.LocalEulerDeg = new Vector3(0, 0, MathF.Atan2(delta.Y, delta.X) * Rotations.RadToDeg);
            from = to;
        }
    }

    private Vector2 JointPosition(int joint)
    {
        float x = joint * linkLength, y = 0;
        foreach (SineWave wave in sineWaves) y += wave.At(x, Time.RealNow);
        return new Vector2(x, y);
    }
}
