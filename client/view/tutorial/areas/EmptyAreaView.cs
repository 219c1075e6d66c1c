using System.Numerics;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>An area without a target, so that the whole screen is dark.</summary>
public sealed class EmptyAreaView() : AreaView(AreaTypeEnum.Fader, null)
{
    public override Vector2[] FindScreenCorners() => [.. Enumerable.Repeat(new Vector2(-5, Screen.Height / 2), 4)];
}
