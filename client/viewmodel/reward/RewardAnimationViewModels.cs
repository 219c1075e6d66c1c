using Brassfold.Cinderlot.Model.Subscriptions;
using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.ViewModel.Reward;

public interface IChestAnimationViewModel : IBaseRewardAnimationViewModel
{
    string? AnimationKey { get; }
    RarityEnum Rarity { get; }
}

public interface IRecycleAnimationViewModel : IBaseRewardAnimationViewModel
{
    bool IsBlueprint { get; }
}

public interface IHardOfferAnimationViewModel : IBaseRewardAnimationViewModel;

public interface ISubscriptionAnimationViewModel : IBaseRewardAnimationViewModel
{
    int DaysLeft { get; }
    bool IsReady { get; }
}

/// <summary>A chest opens.</summary>
public sealed class ChestAnimationViewModel : BaseRewardAnimationViewModel, IChestAnimationViewModel
{
    public string? AnimationKey => Args?.AnimationKey;

    public RarityEnum Rarity => Args?.Rarity ?? RarityEnum.Common;
}

/// <summary>A thing is taken apart.</summary>
public sealed class RecycleAnimationViewModel : BaseRewardAnimationViewModel, IRecycleAnimationViewModel
{
    public bool IsBlueprint => Args?.Items.Any(cell => cell is IBlueprintItemViewModel) == true;
}

/// <summary>A pack of gems arrives.</summary>
public sealed class HardOfferAnimationViewModel : BaseRewardAnimationViewModel, IHardOfferAnimationViewModel;

/// <summary>The day's parcel of a subscription arrives.</summary>
public sealed class SubscriptionAnimationViewModel(ISubscriptionsModel subscriptions)
    : BaseRewardAnimationViewModel, ISubscriptionAnimationViewModel
{
    public int DaysLeft => subscriptions.DaysLeft;

    public bool IsReady => Args?.IsReady == true;
}
