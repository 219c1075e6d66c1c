namespace Brassfold.Common.View.Bindings;

/// <summary>A view that appears and vanishes at once, by the canvas on its object.</summary>
public abstract class DefaultView : InteractableView
{
    protected override void SetActive(bool value) => Get<Canvas>()!.Enabled = value;
}
