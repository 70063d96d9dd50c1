namespace Tessaroon;

/// <summary>Lets an object sway on its string with the song.</summary>
public sealed class Swinging : QuorBase
{
    private const float MaxDeg = 2, BeatsPerSwing = 4;
    private const float StringLength = 11, WindowRadius = 1.4f;
    internal const float StringWidth = 0.04f;

    /// <summary>Delay in beats, so that neighbours don't sway in step.</summary>
    public float delayBeats;

    /// <summary>Hangs a portal's window and sign on a string.</summary>
    public static void HangUp(scrPortal portal, float delayBeats, Color stringColor)
    {
        Transform window = portal.sprPortal!.Transform.Parent!;
        var swing = new SceneObject("String", portal.Transform);
        swing.Transform.LocalPosition = window.LocalPosition + new Vector3(0, StringLength, 0);
        SpriteRenderer line = WorldParts.Picture(swing.Transform, "Thread", WhiteSquare.Sprite, layer: "Floor");
        line.Fill = SpriteFill.Stretched;
        line.Size = new Vector2(StringWidth, StringLength - WindowRadius);
        line.Color = stringColor;
        line.Transform.LocalPosition = new Vector3(0, -(StringLength - WindowRadius) / 2, 0);
        window.SetParent(swing.Transform);
        portal.sign.Transform.Parent!.SetParent(swing.Transform);
        swing.Add(new Swinging { delayBeats = delayBeats });
    }

    public override void Update() => Transform.LocalEulerDeg =
        new Vector3(0, 0, MaxDeg * (float)Math.Sin(2 * Math.PI * (SongBeat - delayBeats) / BeatsPerSwing));

    /// <summary>Beats since the start of the song.</summary>
    internal static double SongBeat => conductor.songposition_minusi / conductor.crotchetAtStart;
}
