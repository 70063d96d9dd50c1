namespace Tessaroon;

/// <summary>The image filters of the simple filter event. Keep their order: level files may use their numbers.</summary>
public enum Filter
{
    Grayscale, Sepia, Invert, VHS, EightiesTV, FiftiesTV, Arcade, LED, Rain, Blizzard, PixelSnow, Compression, Glitch,
    Pixelate, Waves, Static, Grain, MotionBlur, Fisheye, Aberration, Drawing, Neon, Handheld, NightVision, Funk,
    Tunnel, Weird3D, Blur, BlurFocus, GaussianBlur, HexagonBlack, Posterize, Sharpen, Contrast, EdgeBlackLine,
    OilPaint, SuperDot, WaterDrop, LightWater, Petals, PetalsInstant,
}
