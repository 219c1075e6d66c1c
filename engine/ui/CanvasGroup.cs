namespace Cinderlot.Engine.Ui;

/// <summary>Sets opacity, interactivity and hit testing for its object and all below it. Nested groups multiply their opacities.</summary>
public sealed class CanvasGroup : Behaviour
{
    public float Alpha { get; set => SetAndRedraw(ref field, value); } = 1;
    public bool Interactable { get; set; } = true;
    public bool BlocksHits { get; set => SetAndRedraw(ref field, value); } = true;

    /// <summary>Whether a group on the object or above it is locked, for example while a window opens or closes.</summary>
    public static bool Locks(Component component)
    {
        for (Transform? each = component.Transform; each is not null; each = each.Parent)
        {
            if (each.Get<CanvasGroup>() is { Enabled: true, Interactable: false }) return true;
        }

        return false;
    }
}
