using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.ViewModel.Avanpost;

public interface IAvailableMissionViewModel
{
    ulong Id { get; }
    string Key { get; }
    string Faction { get; }
    bool IsLocked { get; }
    IReadOnlyList<ICellContentBaseViewModel> RewardItems { get; }
    IReadOnlyModelItem<bool> LimitReached { get; }
    IPriceItemViewModel UnlockSlotPrice { get; }
    IButtonViewModel UnlockSlotButton { get; }
    IButtonViewModel AcceptMissionButton { get; }

    /// <summary>Opens the mission. If its slot is locked, buys the slot.</summary>
    void ActionButtonPressed();
}

/// <summary>A row in the list of available missions. The slot price and the buttons belong to the list, so all rows share them.</summary>
public sealed class AvailableMissionViewModel(IAvailableMissionModel mission, AvailableMissionsWindowViewModel board)
    : IAvailableMissionViewModel
{
    public ulong Id => mission.Id;

    public string Key => mission.Key;

    public string Faction => mission.Faction;

    public bool IsLocked => mission.IsLocked;

    public IReadOnlyList<ICellContentBaseViewModel> RewardItems =>
        field ??= [.. mission.RewardItems.Select(item => ItemViewModelFactory.Create(item, () => board.ShowItem(item)))];

    public IReadOnlyModelItem<bool> LimitReached => board.MissionsLimitReached;

    public IPriceItemViewModel UnlockSlotPrice => board.UnlockSlotPrice;

    public IButtonViewModel UnlockSlotButton => board.UnlockStotButton;

    public IButtonViewModel AcceptMissionButton => board.AcceptMissionButton;

    public void ActionButtonPressed() => board.Open(mission);
}
