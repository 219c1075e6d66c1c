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
    : NestedStateMachineViewModel<IHeroStatsState>(windows), IHeroStatsWindowViewModel, ITickable
{
    private readonly OwnedItem<HeroViewModel> currentHero = new();
    private readonly BindingGroup statBindings = new();
    private bool isOutdated;

    public IReadOnlyModelItem<IHeroViewModel?> CurrentHero => currentHero;

    public void Close() => windows.Event(ClosableState.CloseButton);

    /// <summary>
    /// Shows the hero again if his stats have changed. For example, the response to a training can arrive while the window is open.
    /// </summary>
    public void Tick()
    {
        if (isOutdated && tavern.CurrentHero.Value is { } hero) currentHero.Set(new HeroViewModel(hero));
        isOutdated = false;
    }

    protected override void Enter()
    {
        statBindings.Dispose();
        if (tavern.CurrentHero.Value is not { } hero) return;

        statBindings.FollowAll(hero.CreatureStatsSum.Stats.Select(stat => stat.Value), () => isOutdated = true);
        Tick();
    }

    protected override void Exit() => statBindings.Dispose();
}
