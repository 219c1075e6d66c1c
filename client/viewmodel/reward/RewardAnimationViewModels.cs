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

/// <summary>View-model of the animation in which a chest opens.</summary>
public sealed class ChestAnimationViewModel : BaseRewardAnimationViewModel, IChestAnimationViewModel
{
    public string? AnimationKey => Args?.AnimationKey;

    public RarityEnum Rarity => Args?.Rarity ?? RarityEnum.Common;
}

/// <summary>View-model of the animation in which an item is dismantled.</summary>
public sealed class RecycleAnimationViewModel : BaseRewardAnimationViewModel, IRecycleAnimationViewModel
{
    public bool IsBlueprint => Args?.Items.Any(cell => cell is IBlueprintItemViewModel) == true;
}

/// <summary>View-model of the animation for a purchased pack of gems.</summary>
public sealed class HardOfferAnimationViewModel : BaseRewardAnimationViewModel, IHardOfferAnimationViewModel;

/// <summary>View-model of the animation for the daily reward of a subscription.</summary>
public sealed class SubscriptionAnimationViewModel(ISubscriptionsModel subscriptions)
    : BaseRewardAnimationViewModel, ISubscriptionAnimationViewModel
{
    public int DaysLeft => subscriptions.DaysLeft;

    public bool IsReady => Args?.IsReady == true;
}
