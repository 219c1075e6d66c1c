using System.Numerics;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>The area of a control that the player must press and hold to continue the tutorial.</summary>
public sealed class HoldRectAreaView(RectTransform? rect, AreaTypeEnum type, Action? onHoldStart = null, Action? onHoldRelease = null)
    : RectAreaView(rect, type, onHoldStart)
{
    protected override OverlayArea CreateArea(Vector2[] corners) => new HoldOverlayArea(OnClick, onHoldRelease, corners, Type);
}
