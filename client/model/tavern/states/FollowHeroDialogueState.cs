/*
 * Asks whether to follow a hero who is in the garage, on a mission or in hospital. The derived
 * classes supply only the texts and the exit type. Accepting enters that exit, whose event
 * BarState.Event turns into a transition out of the tavern, while declining returns to
 * TavernEntryState.
 */
namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

/// <summary>Offers to go to where a busy hero is, through the exit <typeparamref name="TExit"/>.</summary>
public abstract class FollowHeroDialogueState<TExit>(IMessageInfo messageInfo, string titleKey, string textKey)
    : DialogueState(messageInfo)
    where TExit : ExitState
{
    /// <summary>
    /// The exit is a nested state of its own, so this dialogue needs no knowledge of the garage,
    /// missions or hospital states.
    /// </summary>
    protected override ITransition<IState> AcceptTransition => new Transition<TExit>();
    protected override ITransition<IState> DeclineTransition => new Transition<TavernEntryState>();

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        MessageInfo.Show(titleKey, textKey);
    }
}

public sealed class TavernToGarageState(IMessageInfo messageInfo) : FollowHeroDialogueState<TavernExitToGarageState>(
    messageInfo, "expedition_merclist_ingarage_label_main", "expedition_merclist_ingarage_ptext");

public sealed class TavernToMissionState(IMessageInfo messageInfo)
    : FollowHeroDialogueState<TavernExitToMissionsState>(messageInfo, "general_confirmation", "general_char_onmission");

public sealed class TavernToHospitalDialogueState(IMessageInfo messageInfo)
    : FollowHeroDialogueState<TavernExitToHospitalState>(messageInfo, "general_confirmation", "general_char_inhospital_text");

public sealed class TavernExitToGarageState() : ExitState(BarState.LeaveToGarage);

public sealed class TavernExitToMissionsState() : ExitState(BarState.LeaveToMissions);

public sealed class TavernExitToHospitalState() : ExitState(BarState.LeaveToHospital);
