using System.Numerics;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>Calculates the drawing order of objects on the map. An object covers those that are further up.</summary>
internal static class MapOrder
{
    private const int Front = 10_000;
    private const int StepsPerUnit = 50;

    public static int Of(Vector2 position) => Front - (int)(position.Y * StepsPerUnit);
}
