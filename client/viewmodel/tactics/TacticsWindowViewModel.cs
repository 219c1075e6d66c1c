using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface ITacticsWindowViewModel : IInteractableViewModel
{
    event Action OnNodePriorityChanged;

    IReadOnlyModelItem<ITacticViewModel?> CurrentTactic { get; }
    IReadOnlyModelItem<IHeroViewModel?> CurrentHero { get; }

    void ChangeTacticName(string newName);
    void OpenSelectTacticWindow();
    void OpenPrioritySelect(int priority);
    void OpenHealthSelect(int priority);
    void OpenAmountSelect(int priority);
    void OpenSkillSelect(int priority);
    void ChangeNodePriority(int oldPriority, int newPriority);
    void AddNode();
    void RemoveNode(int priority);
    void ResetToDefault();
    void Close();
}

/// <summary>View-model of the window in which the player edits the tactic of the selected hero.</summary>
public sealed class TacticsWindowViewModel : NestedStateMachineViewModel<ITacticsState>, ITacticsWindowViewModel
{
    private readonly ITacticsModel tactics;
    private readonly INestedStateMachine windows;
    private readonly OwnedItem<TacticViewModel> currentTactic = new();
    private readonly OwnedItem<HeroViewModel> currentHero = new();

    public TacticsWindowViewModel(ITacticsModel tactics, INestedStateMachine windows) : base(windows)
    {
        this.tactics = tactics;
        this.windows = windows;
        Own(currentTactic);
        Own(currentHero);
        Bind(tactics.CurrentHero, ShowHero);
        BindWithoutArgument(tactics.CurrentTactic, ShowTactic, invokeOnStart: false);
    }

    public event Action? OnNodePriorityChanged;

    public IReadOnlyModelItem<ITacticViewModel?> CurrentTactic => currentTactic;
    public IReadOnlyModelItem<IHeroViewModel?> CurrentHero => currentHero;

    public void ChangeTacticName(string newName) => tactics.ChangeTacticName(newName);

    public void OpenSelectTacticWindow() => windows.Event(TacticsState.GoToSelectTactic);

    public void OpenPrioritySelect(int priority) => tactics.OpenPrioritySelect(priority);

    public void OpenHealthSelect(int priority) => tactics.OpenHealthSelect(priority);

    public void OpenAmountSelect(int priority) => tactics.OpenAmountSelect(priority);

    public void OpenSkillSelect(int priority) => tactics.OpenSkillSelect(priority);

    public void ChangeNodePriority(int oldPriority, int newPriority)
    {
        tactics.ChangeNodePriority(oldPriority, newPriority);
        OnNodePriorityChanged?.Invoke();
    }

    public void AddNode() => tactics.AddNode();

    public void RemoveNode(int priority) => tactics.RemoveNode(priority);

    public void ResetToDefault() => tactics.ResetToDefault();

    public void Close() => windows.Event(ClosableState.CloseButton);

    private void ShowHero(IHero? hero)
    {
        if (hero is null) return;

        currentHero.Set(new HeroViewModel(hero));
        ShowTactic();
    }

    private void ShowTactic()
    {
        // Show the tactic only if it belongs to the hero's class. After the player has selected a hero of another class, the current tactic
        // is still that of an earlier hero.
        if (tactics.CurrentTactic.Value is { } tactic && tactics.CurrentHero.Value is { } hero && tactic.Class == hero.Class.Value)
            currentTactic.Set(new TacticViewModel(tactic, hero));
    }
}
