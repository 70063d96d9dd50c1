namespace Tessaroon;

/// <summary>
/// Object layers, which determine the camera that draws an object. Some level effects refer to layers by number. Layers that
/// aren't listed here are drawn by the main camera.
/// </summary>
public static class Layers
{
    public const int Default = 0;
    public const int FrontDecorations = 7;
    /// <summary>Tiles. Shape queries use this layer to find the tile at a position.</summary>
    public const int Floor = 8;
    public const int BackDecorations = 9;
    /// <summary>Flashes behind the path.</summary>
    public const int BackgroundFlash = 10;
    /// <summary>Background drawn by a camera that moves with the main one.</summary>
    public const int Background = 11;
    /// <summary>Background drawn by a camera that doesn't move.</summary>
    public const int StaticBackground = 12;
    /// <summary>The quad that shows the finished picture.</summary>
    public const int FinalPicture = 13;
    /// <summary>A background that is painted in the colours of a palette.</summary>
    public const int Palette = 14;
    /// <summary>Parts of the thumbnail for publishing a level.</summary>
    public const int Thumbnail = 15;
    /// <summary>The preview in the particle editor.</summary>
    public const int ParticlePreview = 16;
    /// <summary>The planets that orbit what is selected in the pause menu, placed in pixels of the screen.</summary>
    public const int PausePlanets = 17;
    /// <summary>Overlays, drawn only once even if several views show the path.</summary>
    public const int Screen = 18;
    /// <summary>
    /// The parts of a figure that is drawn into a texture first, to fade it as a single picture; see FlattenedLayers.
    /// </summary>
    public const int OffscreenFigure = 19;

    public const int BackgroundMask = 1 << BackgroundFlash | 1 << Background;
    public const int StaticBackgroundMask = 1 << StaticBackground;
    public const int FinalPictureMask = 1 << FinalPicture;
    public const int MainMask =
        ~(BackgroundMask | StaticBackgroundMask | FinalPictureMask | 1 << Palette | 1 << Thumbnail | 1 << ParticlePreview
            | 1 << PausePlanets | 1 << OffscreenFigure);

    /// <summary>The mask of a single layer, for cameras and shape queries.</summary>
    public static int Mask(int layer) => 1 << layer;
}
