namespace Brassfold.Common.View.Bindings;

/// <summary>A view that appears and disappears without an animation. Its object must have a canvas.</summary>
public abstract class DefaultView : InteractableView
{
    protected override void SetActive(bool value) => Get<Canvas>()!.Enabled = value;
}
