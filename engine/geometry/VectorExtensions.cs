using System.Numerics;

namespace Cinderlot.Engine;

/// <summary>Selects parts of vectors, and converts rotations to and from angles in degrees.</summary>
public static class VectorExtensions
{
    public static Vector2 XY(this Vector3 vector) => new(vector.X, vector.Y);

    public static float Along(this Vector2 vector, Axis axis) => axis == Axis.Horizontal ? vector.X : vector.Y;

    public static Vector2 With(this Vector2 vector, Axis axis, float value) =>
        axis == Axis.Horizontal ? new(value, vector.Y) : new(vector.X, value);

    /// <summary>Converts angles in degrees to a rotation about z, then x, then y.</summary>
    public static Quaternion ToRotation(this Vector3 degrees)
    {
        Vector3 radians = Vector3.DegreesToRadians(degrees);
        return Quaternion.CreateFromYawPitchRoll(radians.Y, radians.X, radians.Z);
    }

    /// <summary>Converts a rotation to angles in degrees, each from 0 to 360. This is the inverse of <see cref="ToRotation"/>.</summary>
    public static Vector3 ToEuler(this Quaternion rotation)
    {
        var m = Matrix4x4.CreateFromQuaternion(rotation);
        float pitch = MathF.Asin(Math.Clamp(-m.M32, -1, 1));
        return new(WholeTurn(pitch), WholeTurn(MathF.Atan2(m.M31, m.M33)), WholeTurn(MathF.Atan2(m.M12, m.M22)));
    }

    private static float WholeTurn(float radians) => (float.RadiansToDegrees(radians) + 360) % 360;
}
