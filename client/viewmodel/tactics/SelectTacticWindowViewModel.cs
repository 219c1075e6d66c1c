using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface ITacticShortViewModel
{
    IReadOnlyModelItem<string> Name { get; }
    int Id { get; }
}

/// <summary>A tactic in the list from which the player selects one.</summary>
public sealed class TacticShortViewModel(ITacticModel tactic) : ITacticShortViewModel
{
    public IReadOnlyModelItem<string> Name => tactic.Name;
    public int Id => tactic.Id;
}

public interface ISelectTacticWindowViewModel : IInteractableViewModel
{
    IReadOnlyModelItemList<ITacticShortViewModel> Tactics { get; }

    void SelectTactic(int id);
    void AddTactic();
    void Close();
}

/// <summary>View-model of the window that lists the tactics for the class of the selected hero.</summary>
public sealed class SelectTacticWindowViewModel : NestedStateMachineViewModel<ISelectTacticState>, ISelectTacticWindowViewModel
{
    private readonly ITacticsModel model;
    private readonly INestedStateMachine windows;
    private readonly ModelItemList<TacticShortViewModel> lines = [];

    public SelectTacticWindowViewModel(ITacticsModel model, INestedStateMachine windows) : base(windows)
    {
        this.model = model;
        this.windows = windows;
        BindWithoutArgument(model.CurrentHero, UpdateAvailableTactics);
        BindWithoutArgument(model.CurrentTactic, UpdateAvailableTactics); // a promotion changes the class of the hero
        BindToChangeCollection(model.Tactics, _ => UpdateAvailableTactics());
    }

    public IReadOnlyModelItemList<ITacticShortViewModel> Tactics => lines;

    private string? HeroClass => model.CurrentHero.Value?.Class.Value;

    public void SelectTactic(int id)
    {
        if (HeroClass is { } className) model.SetCurrentTactic(className, id);
        Close();
    }

    public void AddTactic() => model.AddNewTactic();

    public void Close() => windows.Event(ClosableState.CloseButton);

    private void UpdateAvailableTactics() =>
        lines.Set([.. model.Tactics.Where(tactic => tactic.Class == HeroClass).Select(tactic => new TacticShortViewModel(tactic))]);
}
