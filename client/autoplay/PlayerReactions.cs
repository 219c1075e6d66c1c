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
using Brassfold.Cinderlot.ViewModel.Films;
using Brassfold.Cinderlot.ViewModel.LootSync;
using Brassfold.Cinderlot.ViewModel.Workshop;
using Brassfold.Common.ViewModel.Fsm;

namespace Cinderlot.Autoplay;

/// <summary>
/// Reacts to the game like a player without a plan: signs in, follows tutorials, selects the first option in dialogues, fights, and closes
/// messages.
/// </summary>
public sealed class PlayerReactions(UiDriver ui)
{
    private const double Pause = 0.3;

    private readonly TutorialReactions tutorials = new(ui);
    private readonly BattleReactions battles = new(ui);

    /// <summary>The text key of the tutorial on the screen, or null if there is no tutorial.</summary>
    public string? Tutorial => tutorials.IsActive ? tutorials.TextKey : null;

    public IReadOnlyState? Place => ui.Get<IMainStateMachine>().CurrentState;

    public IReadOnlyState? Window => ui.Get<INestedStateMachine>().CurrentState;

    /// <summary>Whether a tutorial, a dialogue or a window requires a reaction.</summary>
    public bool RequiresReaction => tutorials.IsActive || FindReaction() is not null;

    /// <summary>Whether the player can only wait, for example because the game is loading or the car is driving.</summary>
    public bool IsBusy => IsLoadingOrMoving && !RequiresReaction;

    private bool IsLoadingOrMoving => Place is null or ILoadingState or BattleState
        || Window is ExitState or IConnectionPendingState or IBattleQueueState
            or MapLoadingState or MoveOnMapState or MapWaitAnimationState or ICheckForLootState;

    /// <summary>Reacts if the game requires a reaction. Waits for a moment if the game is busy.</summary>
    /// <returns>False if the game neither requires a reaction nor is busy. The caller can then decide what to do next.</returns>
    public bool React()
    {
        if (tutorials.IsActive) tutorials.Follow();
        else if (FindReaction() is { } reaction) Try(reaction);
        else if (IsBusy) ui.Wait(Pause);
        else return false;
        return true;
    }

    private void Try(Action reaction)
    {
        try
        {
            reaction();
        }
        catch (StuckException) when (tutorials.IsActive)
        {
            // A tutorial has appeared in front of the button. The next call follows the tutorial.
        }
    }

    private Action? FindReaction() => Window switch
    {
        // After the answer, the question is still visible for a moment, but cannot be answered again.
        _ when ui.See<FilmQuestionView>().Length > 0 && ui.Get<FilmViewModel>().Question.IsActive.Value => () => ui.Press("film_leave_yes"),
        _ when ui.See<FilmView>().Length > 0 => () => ui.Wait(Pause),
        _ when Place is IPrivacyPolicyState => () => ui.Press("privacy_policy_button_accept"),
        ISwitchAccountEntryState => () => ui.Press("button_login_guest"),
        IRewardState => TakeReward,
        IQuestDialogueState => SelectOption,
        ITavernAvailableMercenariesState when ui.See<HiredHeroView>() is [var hiredHero] => () => ui.Press(hiredHero),
        AddedStatsState => () => ui.Press("general_button_ok"),
        RateUsState => () => ui.Press("rateus_button_later"),
        IPromocodeState => () => ui.Press("close"),
        IExpeditionReturnState => () => ui.Press("expedition_return_button_unload"),
        UnloadWithExpandInventoryDialogueState => KeepLoadInCar,
        ICraftResultState when !ui.Get<ICraftResultWindowViewModel>().IsRevealed.Value => () => ui.Wait(Pause),
        StarterPack2State or ICraftResultState or IWorkshopUpgradeState or IBlacksmithInfoState
            or CharInfoInBattleState or ISkillInfoDialogState => ui.GoBack,
        NewAccountDialogueState or RecallDialogueState or DiscardTrashDialogueState or LeaveLootDialogueState =>
            () => ui.Press(ui.Get<IDialogueViewModel>().AcceptButtonText.Value),
        IOutOfFuelState => () => ui.Press("map_nofuel_label_foot"),
        ILootSyncState => LoadLoot,
        IBattleAnalyzerState => () => ui.Press("battle_analyzer_button_tobattle"),
        IRenamePlayerState => AcceptName,
        IVictoryState => () => ui.Press(ui.Get<IVictoryViewModel>().CloseTextKey.Value!),
        IDefeatState => () => ui.Press("battle_result_defeat_button"),
        IBattleResultState => () => ui.Press(ui.See<Brassfold.Cinderlot.View.Arena.BattleResult>().Single()),
        UserSelectSkillState => battles.TakeTurn,
        ICraftState when ui.See<QuestItemView>().Length > 0 => TakeReward,
        _ => null,
    };

    /// <summary>Takes a reward. For an item crafted for a quest, the button to take it appears only after an animation.</summary>
    private void TakeReward()
    {
        if (ui.Sees("general_take")) ui.Press("general_take");
        else ui.Wait(Pause);
    }

    private void KeepLoadInCar()
    {
        ui.GoBack();
        ui.Press("expedition_return_button_later");
    }

    private void SelectOption()
    {
        // Wait if no option can be selected, for example because the server has not answered the last choice yet.
        if (Array.Find(ui.See<OptionView>(), option => option.IsAvailable) is { } first) ui.Press(first);
        else ui.Wait(Pause);
    }

    private void AcceptName()
    {
        // If the suggested name is invalid, close the window. When it opens again, it suggests another name.
        IInputPlayerNameViewModel window = ui.Get<IInputPlayerNameViewModel>();
        if (window.ValidateText(ui.See<InputField>()[0].Text)) ui.Press(window.ActionButtonText.Value!);
        else ui.GoBack();
    }

    private void LoadLoot()
    {
        ILootSyncViewModel trays = ui.Get<ILootSyncViewModel>();
        if (trays.LootItemsContainer.Count > 0 && ui.Sees("combat_loot_collect_all_button")) ui.Press("combat_loot_collect_all_button");
        if (Window is ILootSyncState) ui.Press("combat_loot_leave_button");
    }
}
