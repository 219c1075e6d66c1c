using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface IHeroStatsWindowViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<IHeroViewModel?> CurrentHero { get; }

    void Close();
}

/// <summary>View-model of the window with the stats of the selected hero.</summary>
public sealed class HeroStatsWindowViewModel(INestedStateMachine windows, ITavernModel tavern)
    : NestedStateMachineViewModel<IHeroStatsState>(windows), IHeroStatsWindowViewModel
{
    private readonly OwnedItem<HeroViewModel> currentHero = new();

    public IReadOnlyModelItem<IHeroViewModel?> CurrentHero => currentHero;

    public void Close() => windows.Event(ClosableState.CloseButton);

    protected override void Enter()
    {
        if (tavern.CurrentHero.Value is { } hero) currentHero.Set(new HeroViewModel(hero));
    }
}
