using System.Numerics;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>An area in world coordinates, such as a cell of the map, at which a tutorial points.</summary>
public sealed class WorldAreaView(Rect box, AreaTypeEnum type, Action? onClick = null) : AreaView(type, onClick)
{
    public override Vector2[] FindScreenCorners() => CornersOf(box, Stage.Current.Display.MainCamera);
}
