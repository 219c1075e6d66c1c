using Brassfold.Cinderlot.Model.Fsm.Reward;

namespace Brassfold.Cinderlot.Model.Fsm.Manor;

public interface IManorEntryState : IEntryState, ITutorialState, IRewardAccessibleState;

/// <summary>The main screen of the manor, with its buildings.</summary>
public sealed class ManorEntryState : EntryState, IManorEntryState
{
    public static EventArgs SpeedUpConfirmation { get; } = new("manorentry_speedup");
    public static EventArgs UpgradeBarracks { get; } = new("manorentry_upgradebaracks");
    public static EventArgs UpgradeManorStorage { get; } = new("manorentry_upgradestorage");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(UpgradeBarracks)) return Open<UpgradeBarracksDialogState>();
        if (args.Is(SpeedUpConfirmation)) return Open<SpeedUpManorConfirmationDialogueState>();
        if (args.Is(UpgradeManorStorage)) return Open<UpgradeManorStorageDialogState>();
        return args.Is(NestedState.ToRewards) ? Open<RewardState>() : base.Event(args);
    }
}
