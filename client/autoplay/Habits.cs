using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Fsm.Promocode;
using Brassfold.Cinderlot.Model.Fsm.RateUs;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.View.Films;
using Brassfold.Cinderlot.View.Quests.QuestDialogue;
using Brassfold.Cinderlot.View.Tavern;
using Brassfold.Cinderlot.View.Workshop;
using Brassfold.Cinderlot.ViewModel.Arena;
using Brassfold.Cinderlot.ViewModel.Battle;
using Brassfold.Cinderlot.ViewModel.LootSync;
using Brassfold.Cinderlot.ViewModel.Workshop;
using Brassfold.Common.ViewModel.Fsm;

namespace Cinderlot.Autoplay;

/// <summary>
/// Reacts to the game like a player without a plan: signs in, follows tutorials, selects the first option in dialogues, fights, and closes
/// messages.
/// </summary>
public sealed class Habits(Hand hand)
{
    private const double Moment = 0.3;

    private readonly LessonHabits lessons = new(hand);
    private readonly FightingHabits fighting = new(hand);

    /// <summary>The text key of the tutorial on the screen, or null if there is no tutorial.</summary>
    public string? Lesson => lessons.IsTaught ? lessons.Line : null;

    public IReadOnlyState? Place => hand.Get<IMainStateMachine>().CurrentState;

    public IReadOnlyState? Window => hand.Get<INestedStateMachine>().CurrentState;

    /// <summary>Whether a tutorial, a dialogue or a window requires a reaction.</summary>
    public bool IsAsked => lessons.IsTaught || FindAnswer() is not null;

    /// <summary>Whether the game is loading or moving and the player can only wait.</summary>
    public bool IsBusy => IsUnderWay && !IsAsked;

    private bool IsUnderWay => Place is null or ILoadingState or BattleState
        || Window is ExitState or IConnectionPendingState or IBattleQueueState
            or MapLoadingState or MoveOnMapState or MapWaitAnimationState or ICheckForLootState;

    /// <summary>Reacts to whatever requires a reaction, or waits for a moment while the game is busy.</summary>
    /// <returns>False if the game requires no reaction, so that the player can continue with a plan.</returns>
    public bool React()
    {
        if (lessons.IsTaught) lessons.Follow();
        else if (FindAnswer() is { } answer) Try(answer);
        else if (IsBusy) hand.Wait(Moment);
        else return false;
        return true;
    }

    private void Try(Action answer)
    {
        try
        {
            answer();
        }
        catch (StuckException) when (lessons.IsTaught)
        {
            // A tutorial has appeared in front of the button. The next call follows the tutorial.
        }
    }

    private Action? FindAnswer() => Window switch
    {
        _ when hand.See<FilmQuestionView>().Length > 0 => () => hand.Press("film_leave_yes"),
        _ when hand.See<FilmView>().Length > 0 => () => hand.Wait(Moment),
        _ when Place is IPrivacyPolicyState => () => hand.Press("privacy_policy_button_accept"),
        ISwitchAccountEntryState => () => hand.Press("button_login_guest"),
        IRewardState => TakeReward,
        IQuestDialogueState => Answer,
        ITavernAvailableMercenariesState when hand.See<HiredHeroView>() is [var newcomer] => () => hand.Press(newcomer),
        AddedStatsState => () => hand.Press("general_button_ok"),
        RateUsState => () => hand.Press("rateus_button_later"),
        IPromocodeState => () => hand.Press("close"),
        IExpeditionReturnState => () => hand.Press("expedition_return_button_unload"),
        UnloadWithExpandInventoryDialogueState => KeepLoadInCar,
        ICraftResultState when !hand.Get<ICraftResultWindowViewModel>().IsRevealed.Value => () => hand.Wait(Moment),
        StarterPack2State or ICraftResultState or IWorkshopUpgradeState or IBlacksmithInfoState
            or CharInfoInBattleState or ISkillInfoDialogState => hand.GoBack,
        NewAccountDialogueState or RecallDialogueState or DiscardTrashDialogueState or LeaveLootDialogueState =>
            () => hand.Press(hand.Get<IDialogueViewModel>().AcceptButtonText.Value),
        IOutOfFuelState => () => hand.Press("map_nofuel_label_foot"),
        ILootSyncState => LoadLoot,
        IBattleAnalyzerState => () => hand.Press("battle_analyzer_button_tobattle"),
        IRenamePlayerState => AcceptName,
        IVictoryState => () => hand.Press(hand.Get<IVictoryViewModel>().CloseTextKey.Value!),
        IDefeatState => () => hand.Press("battle_result_defeat_button"),
        IBattleResultState => () => hand.Press(hand.See<Brassfold.Cinderlot.View.Arena.BattleResult>().Single()),
        UserSelectSkillState => fighting.TakeTurn,
        ICraftState when hand.See<QuestItemView>().Length > 0 => TakeReward,
        _ => null,
    };

    /// <summary>Some rewards are unpacked first. The button to take them appears afterwards.</summary>
    private void TakeReward()
    {
        if (hand.Sees("general_take")) hand.Press("general_take");
        else hand.Wait(Moment);
    }

    private void KeepLoadInCar()
    {
        hand.GoBack();
        hand.Press("expedition_return_button_later");
    }

    private void Answer()
    {
        // The options appear after the last sentence of the dialogue.
        if (Array.Find(hand.See<OptionView>(), option => option.IsAvailable) is { } first) hand.Press(first);
        else hand.Wait(Moment);
    }

    private void AcceptName()
    {
        // The text in the field may be invalid. When the window opens again, it suggests a new name.
        IInputPlayerNameViewModel window = hand.Get<IInputPlayerNameViewModel>();
        if (window.ValidateText(hand.See<InputField>()[0].Text)) hand.Press(window.ActionButtonText.Value!);
        else hand.GoBack();
    }

    private void LoadLoot()
    {
        ILootSyncViewModel trays = hand.Get<ILootSyncViewModel>();
        if (trays.LootItemsContainer.Count > 0 && hand.Sees("combat_loot_collect_all_button")) hand.Press("combat_loot_collect_all_button");
        if (Window is ILootSyncState) hand.Press("combat_loot_leave_button");
    }
}
