namespace Brassfold.Common.View;

/// <summary>A control that is enabled exactly when its target is enabled.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class AnyInteractable : Selectable
{
    public Selectable? Target { get; set; }

    protected override void OnFrame() => Interactable = Target?.Interactable ?? Interactable;
}
