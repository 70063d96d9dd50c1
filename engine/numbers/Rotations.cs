/*
 * Builds quaternions from degrees and reads the angles back, expecting unit length. A round trip
 * keeps the rotation but not always the angles: (100, 0, 0) returns as (80, 180, 180), because
 * Asin only yields -90 to 90.
 */
using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Converts between quaternions and Euler angles in degrees (applied z, then x, then y).</summary>
public static class Rotations
{
    public const float DegToRad = MathF.PI / 180;
    public const float RadToDeg = 57.29578f;

    public static Quaternion FromEulerDeg(Vector3 deg) =>
        Quaternion.CreateFromYawPitchRoll(deg.Y * DegToRad, deg.X * DegToRad, deg.Z * DegToRad);

    public static Quaternion AboutZDeg(float deg) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, deg * DegToRad);

    /// <summary>Each angle from 0 up to, not including, 360.</summary>
    public static Vector3 ToEulerDeg(Quaternion q)
    {
        float sinX = 2 * (q.W * q.X - q.Y * q.Z);
        // Near ±90 degrees, y and z turn about the same axis, so y takes the whole turn: (90, 30,
        // 10) returns as (90, 20, 0). This also keeps rounding errors above 1 from Asin.
        if (MathF.Abs(sinX) > 0.999999f)
            return WrapTo360(new Vector3(MathF.CopySign(90, sinX), 2 * MathF.Atan2(q.Y, q.W) / DegToRad, 0));
        float x = MathF.Asin(sinX);
        float y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
        float z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        return WrapTo360(new Vector3(x, y, z) / DegToRad);
    }

    private static Vector3 WrapTo360(Vector3 deg) => new(WrapTo360(deg.X), WrapTo360(deg.Y), WrapTo360(deg.Z));

    private static float WrapTo360(float deg)
    {
        float wrapped = deg % 360;
        if (wrapped < 0) wrapped += 360;
        // Adding 360 to a tiny negative angle can round to exactly 360.
        return wrapped >= 360 ? 0 : wrapped;
    }
}
