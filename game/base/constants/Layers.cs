namespace Tessaroon;

/// <summary>
/// Object layers: they decide which camera draws an object. Level effects know some of them by number; all that are not
/// named here belong to the main camera.
/// </summary>
public static class Layers
{
    public const int Default = 0;
    public const int FrontDecorations = 7;
    /// <summary>Tiles, for those who ask what lies at a place.</summary>
    public const int Floor = 8;
    public const int BackDecorations = 9;
    /// <summary>Flashes behind the path.</summary>
    public const int BackgroundFlash = 10;
    /// <summary>Moves with the view.</summary>
    public const int Background = 11;
    /// <summary>Stands still on the screen.</summary>
    public const int StaticBackground = 12;
    /// <summary>The quad on which the finished picture is shown.</summary>
    public const int Picture = 13;
    /// <summary>A background that is painted in the colours of a palette.</summary>
    public const int Palette = 14;
    /// <summary>The picture under which a level is published.</summary>
    public const int Thumbnail = 15;
    /// <summary>What the editor shows of particles while they are edited.</summary>
    public const int ParticlePreview = 16;
    /// <summary>The planets that circle what has the focus in a pause; they stand among pixels, not in the world.</summary>
    public const int PausePlanets = 17;
    /// <summary>Covers the picture: seen once, however many views show the road.</summary>
    public const int Screen = 18;
    /// <summary>The layers of a figure that fades as one picture, see LayersAsOne.</summary>
    public const int Photo = 19;

    public const int BackgroundMask = 1 << BackgroundFlash | 1 << Background;
    public const int StaticBackgroundMask = 1 << StaticBackground;
    public const int PictureMask = 1 << Picture;
    public const int MainMask =
        ~(BackgroundMask | StaticBackgroundMask | PictureMask | 1 << Palette | 1 << Thumbnail | 1 << ParticlePreview
            | 1 << PausePlanets | 1 << Photo);

    /// <summary>For cameras and shape queries that want one layer.</summary>
    public static int Mask(int layer) => 1 << layer;
}
