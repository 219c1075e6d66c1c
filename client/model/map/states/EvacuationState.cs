using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Fsm.Map;

public interface IEvacuationState : INestedState;

/// <summary>The window that offers to fly the car home.</summary>
public sealed class EvacuationState : PopupState, IEvacuationState
{
    public static EventArgs AdConfirmation { get; } = new("map_evacuation_ad_confirm");

    /// <inheritdoc cref="OutOfFuelState.GetPendingStateType"/>
    public override Type GetPendingStateType() => typeof(LootSync.CheckForLootState);

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(AdConfirmation) ? new Transition<EvacuationAdConfirmationDialogueState, LayerArgs>(new(1)) : base.Event(args);
}

/// <summary>Asks for confirmation before the player watches a video for the flight home.</summary>
public sealed class EvacuationAdConfirmationDialogueState(IMessageInfo messageInfo, IMapModel map)
    : QuestionState<EvacuationState, EvacuationState>(
        messageInfo, "general_label_confirmation", "evacuation_ad_watch_confirm", "buyout_yes", "general_no")
{
    /// <inheritdoc cref="OutOfFuelState.GetPendingStateType"/>
    public override Type GetPendingStateType() => typeof(LootSync.CheckForLootState);

    protected override void OnAccept() => map.ShowEvacuationAd();
}
