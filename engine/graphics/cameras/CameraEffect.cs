namespace Tessaroon.Engine;

/// <summary>
/// Works on the picture of the camera beside it. Effects run in order of addition; switched off they cost nothing.
/// </summary>
public abstract class CameraEffect : Component
{
    /// <summary>Draws the source into the destination, mostly through <see cref="Drawing.Blit"/>.</summary>
    public abstract void Render(RenderTexture source, RenderTexture destination);
}
