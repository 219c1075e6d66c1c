using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Workshop;

public interface IBlacksmithInfoWindowViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<int> Level { get; }
    IReadOnlyModelItem<float> LevelProgress { get; }
    IReadOnlyModelItem<bool> IsMaxLevel { get; }

    /// <summary>The bonuses as fractions: 0.1 means 10 % more.</summary>
    IReadOnlyModelItemList<IStatViewModel> Bonuses { get; }
    IReadOnlyModelItem<IStatViewModel?> NextBonus { get; }

    void Close();
}

/// <summary>
/// View-model of the window with the bonuses that the blacksmith gives to new equipment, and the bonus of his next level.
/// </summary>
public sealed class BlacksmithInfoWindowViewModel : NestedStateMachineViewModel<IBlacksmithInfoState>, IBlacksmithInfoWindowViewModel
{
    private readonly ModelItem<IStatViewModel?> nextBonus = new(null);
    private readonly IBlacksmithInfoWindowModel model;

    public BlacksmithInfoWindowViewModel(IBlacksmithInfoWindowModel model, IReadOnlyNestedStateMachine windows) : base(windows)
    {
        this.model = model;
        Bonuses = Own(new MirroredList<IReadOnlyStat, IStatViewModel>(model.Bonuses, bonus => new StatViewModel(bonus))).Items;
        Bind(model.NextBonus, bonus => nextBonus.Set(bonus is null ? null : new StatViewModel(bonus)));
    }

    public IReadOnlyModelItem<int> Level => model.Level;
    public IReadOnlyModelItem<float> LevelProgress => model.LevelProgress;
    public IReadOnlyModelItem<bool> IsMaxLevel => model.IsMaxLevel;
    public IReadOnlyModelItemList<IStatViewModel> Bonuses { get; }
    public IReadOnlyModelItem<IStatViewModel?> NextBonus => nextBonus;

    public void Close() => model.Close();
}
