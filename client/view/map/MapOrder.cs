using System.Numerics;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>What stands further down on the map lies over what stands behind it.</summary>
internal static class MapOrder
{
    private const int Front = 10_000;
    private const int StepsPerUnit = 50;

    public static int Of(Vector2 position) => Front - (int)(position.Y * StepsPerUnit);
}
