namespace Brassfold.Common.View;

/// <summary>A control that is locked whenever another one is.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public sealed class AnyInteractable : Selectable
{
    public Selectable? Target { get; set; }

    protected override void OnFrame() => Interactable = Target?.Interactable ?? Interactable;
}
