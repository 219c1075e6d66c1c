/*
 * Registers the states that the game can enter from the town: the town itself, rewards, quests,
 * rating, promo codes, settings and the account states. InstallDowntown is private, so another
 * part of GameStateMachinesInstaller has to call it.
 */
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Promocode;
using Brassfold.Cinderlot.Model.Fsm.Quests;
using Brassfold.Cinderlot.Model.Fsm.RateUs;
using Brassfold.Cinderlot.Model.Fsm.Reward;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallDowntown()
    {
        BindState<DowntownState>();
        BindState<DowntownEntryState>();
        BindState<DataDeletedDowntownState>();
        BindState<RewardState>();
        BindState<AddedStatsState>();
        BindState<QuestDialogueState>();
        BindState<QuestLogState>();
        BindState<RateUsState>();
        BindState<PromocodeState>();
        BindState<SettingsState>();
        BindState<LoginFailedState>();
        BindState<LogoutConfirmationState>();
        BindState<LogoutState>();
        BindState<DeleteConfirmationState>();
        // A separate type from DeleteConfirmationState on the line above. Bindings are made by
        // type, so each of the two needs its own line.
        BindState<DeleteConfirmationConfirmationState>();
        BindState<DeleteAccountState>();
        BindState<DeleteCompletedState>();
        BindState<DeleteFailedState>();
    }
}
