using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Selects an element when it is clicked. A click with the right mouse button also opens its menu.</summary>
public sealed class ContextProviderView : Behaviour, IPointerClickHandler, IMenuButtonHandler
{
    private IContextProviderViewModel? provider;
    private IContextViewModel context = null!;

    public void Initialize(IContextProviderViewModel provider, IContextViewModel context)
    {
        this.provider = provider;
        this.context = context;
    }

    /// <summary>Selects the element. Releasing the button after a drag does not count as a click.</summary>
    public void OnPointerClick(PointerEvent? pointer)
    {
        if (pointer?.Dragging != true) Push(Vector2.Zero);
    }

    public void OnMenuButton(PointerEvent pointer) => Push(pointer.Position);

    private void Push(Vector2 position)
    {
        if (provider is { IsInteractive.Value: true }) context.Push(FindTarget(provider), position);
    }

    /// <summary>
    /// Returns the element that a click selects. While the user draws a transition, a click on any row of another card selects its node, so
    /// that the transition ends there.
    /// </summary>
    private IContextProviderViewModel FindTarget(IContextProviderViewModel pressed)
    {
        if (context.Current.Value is not ITransitionViewModel { IsOpen.Value: true } wire) return pressed;
        return pressed is ITransitionViewModel row && row.Node != wire.Node ? row.Node : pressed;
    }
}
