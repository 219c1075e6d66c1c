/*
 * Chooses the answer to a window that opens without being asked for. AnswerToWindow only returns
 * an action, or null if the window needs none, and the caller decides when to run it. Simple
 * windows go straight to a method of their view model; the others have a method here that picks an
 * option, waits or writes to the diary. Battles are answered in the same way, so a fight is played
 * as a series of such answers.
 */
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Arena;
using Brassfold.Cinderlot.ViewModel.Battle;
using Brassfold.Cinderlot.ViewModel.BattleAnalyzer;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Cinderlot.ViewModel.Promocode;
using Brassfold.Cinderlot.ViewModel.Quests;
using Brassfold.Cinderlot.ViewModel.Reward;
using Brassfold.Cinderlot.ViewModel.Workshop;
using Fsm = Brassfold.Cinderlot.Model.Fsm;

namespace Brassfold.Cinderlot.Tests.Play;

// The windows that come by themselves.
internal sealed partial class Newcomer
{
    /// <summary>
    /// The order of the arms matters: the first match wins. The results of a fight and the choice
    /// of a skill stand before the general arm for battles, which would otherwise watch on where a
    /// press is due.
    /// </summary>
    private Action? AnswerToWindow() => game.Window switch
    {
        Fsm.Reward.IRewardState => TakeReward,
        Fsm.IQuestDialogueState => Answer,
        Fsm.Reward.AddedStatsState => game.Get<IAddedStatsViewModel>().OkButtonPressed,
        Fsm.RateUs.RateUsState => game.Get<ViewModel.RateUs.IRateUsWindowViewModel>().MaybeLaterButtonClicked,
        Fsm.Promocode.IPromocodeState => DeclinePromoCode,
        Fsm.Shop.StarterPack2State => game.Get<ViewModel.Shop.ISpecialOfferPopupViewModel>().Close,
        Fsm.Expedition.IExpeditionReturnState => game.Get<IReturnPopup>().Go,
        Fsm.Workshop.ICraftResultState => AdmirePiece,
        Fsm.Map.IMapLoadingState => game.Map.TurnOffLoadingState,
        Fsm.Map.MoveOnMapState => Drive,
        Fsm.Map.MapWaitAnimationState => game.Map.InteractionAnimationDone,
        Fsm.Map.RecallDialogueState or Fsm.LootSync.DiscardTrashDialogueState => game.Accept,
        Fsm.Map.IOutOfFuelState => PushCarHome,
        Fsm.LootSync.ILootSyncState => LoadLoot,
        Fsm.BattleAnalyzer.IBattleAnalyzerState => game.Get<IBattleAnalyzerViewModel>().ToBattleButtonClick,
        Fsm.Arena.IRenamePlayerState => ChooseName,
        Fsm.Arena.IBattleQueueState => () => game.Host.Clock.Advance(Reading),
        Fsm.Arena.IBattleResultState => LeaveCage,
        Fsm.Battle.IVictoryState => CountVictory,
        Fsm.Battle.IDefeatState => CountDefeat,
        Fsm.Battle.UserSelectSkillState => TakeTurn,
        _ when game.Place is Fsm.Battle.BattleState => WatchBattle,
        _ => null,
    };

    private void TakeReward()
    {
        IBaseRewardAnimationViewModel[] animations =
            [game.Get<IRecycleAnimationViewModel>(), game.Get<IChestAnimationViewModel>(), game.Get<IHardOfferAnimationViewModel>()];
        // Each call makes one tap. A running animation is moved on first, and the reward is taken
        // only when none of the three is interactive.
        if (Array.Find(animations, animation => animation.IsInteractive.Value) is { } playing) playing.Next();
        else Screen<ICommonRewardCanvasViewModel>().TakeButton();
    }

    private void Answer()
    {
        var talk = Screen<ViewModel.Quests.IDialogueViewModel>();
        // Takes the topmost option that is available. A missing list and one without an available
        // option both give null and fail below.
        IReadonlyDialogueOptionViewModel? answer = talk.Options.Value?.FirstOrDefault(option => option.IsAvailable);
        Require(answer is not null, "The talk offers no answer");
        talk.OnOptionSelected(answer!.ID);
        diary.Did(Deed.Talk);
    }

    /// <summary>The window holds its back button for a few seconds.</summary>
    private void DeclinePromoCode()
    {
        IPromocodeViewModel window = Screen<IPromocodeViewModel>();
        game.RunUntil(() => window.BackButtonViewModel.IsInteractive.Value);
        window.BackButtonPressed();
    }

    private void AdmirePiece()
    {
        Screen<ICraftResultWindowViewModel>().Close();
        // MakeVest and Hunt look for this deed: the first then leaves its craft button alone, and
        // the second begins to visit the workshop.
        diary.Did(Deed.Craft);
    }

    private void ChooseName()
    {
        IInputPlayerNameViewModel input = Screen<IInputPlayerNameViewModel>();
        input.Accept(input.GetRandomName());
    }
}
