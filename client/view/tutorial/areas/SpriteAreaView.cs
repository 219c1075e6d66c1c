using System.Numerics;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>The area of a sprite on the map or in another scene, at which a tutorial points.</summary>
public sealed class SpriteAreaView(Renderer? sprite, AreaTypeEnum type, Action? onClick = null) : AreaView(type, onClick)
{
    public override Vector2[]? FindScreenCorners() =>
        sprite.Exists() && sprite.Owner.ActiveInHierarchy ? CornersOf(sprite.Bounds, sprite.Stage.Display.MainCamera) : null;
}
