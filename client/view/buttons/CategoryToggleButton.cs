namespace Brassfold.Cinderlot.View;

/// <summary>A tab, which is heard as it opens.</summary>
public sealed class CategoryToggleButton : ToggleButton, ISoundEventSource
{
    public void SetInteractable(bool state) => Interactable = state;

    protected override void OnIsOnChanged(bool value)
    {
        base.OnIsOnChanged(value);

        // A window binds its tabs when its scene loads, long before anybody sees them.
        if (value && IsInSight()) Stage.Container.Resolve<ISoundManagerReceiver>().RaiseEvent(this, "play_downtown_tab_onclick_success");
    }

    private bool IsInSight() => ActiveAndEnabled && GetInParents<Canvas>()?.Enabled != false;
}
