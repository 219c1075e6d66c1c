using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Chooses what is clicked. The right button also says where its menu is to open.</summary>
public sealed class ContextProviderView : Behaviour, IPointerClickHandler, IMenuButtonHandler
{
    private IContextProviderViewModel? provider;
    private IContextViewModel context = null!;

    public void Initialize(IContextProviderViewModel provider, IContextViewModel context)
    {
        this.provider = provider;
        this.context = context;
    }

    /// <summary>Letting go after a drag is no click.</summary>
    public void OnPointerClick(PointerEvent? pointer)
    {
        if (pointer?.Dragging != true) Push(Vector2.Zero);
    }

    public void OnMenuButton(PointerEvent pointer) => Push(pointer.Position);

    private void Push(Vector2 position)
    {
        if (provider is { IsInteractive.Value: true }) context.Push(FindMeant(provider), position);
    }

    /// <summary>A card takes the wire that hangs from the mouse wherever it is pressed, on its rows too.</summary>
    private IContextProviderViewModel FindMeant(IContextProviderViewModel pressed)
    {
        if (context.Current.Value is not ITransitionViewModel { IsOpen.Value: true } wire) return pressed;
        return pressed is ITransitionViewModel row && row.Node != wire.Node ? row.Node : pressed;
    }
}
