using System.Numerics;

namespace Brassfold.Cinderlot.View;

/// <summary>Moves a layer of a horizontally scrolling image slower or faster than its parent.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class Parallax : Behaviour
{
    private ScrollView scrollRect = null!;

    public float Speed { get; set; } = 1;

    protected override void OnStarted() => scrollRect.OnValueChanged.Add(Follow);

    protected override void OnDestroyed() => scrollRect.OnValueChanged.Remove(Follow);

    private void Follow(Vector2 _) => Transform.UpdatePosition(Transform.Position with { X = Transform.Parent!.Position.X * Speed });
}
