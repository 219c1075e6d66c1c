using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using GameState = Brassfold.Cinderlot.Model.Fsm.NestedState;
using NestedState = Brassfold.Common.Model.Fsm.NestedState;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>States are found by their exact class, so a window that a place has forgotten compiles, and fails only when played.</summary>
public sealed class PlaceWindowsTests : IDisposable
{
    // The windows of the map ask for its location when they are left.
    private readonly TestClient game = Road.OnMap();

    private IEnumerable<(NestingState Place, NestedState Window)> Windows =>
        from place in game.Get<IReadOnlyList<DefaultState>>().OfType<NestingState>()
        from window in place.States.OfType<NestedState>()
        where window is not IExitState
        select (place, window);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_window_that_accepts_a_pop_up_answers_its_event_with_a_state_of_the_same_place()
    {
        (Type Marker, EventArgs Event)[] popups =
        [
            (typeof(IRewardAccessibleState), GameState.ToRewards),
            (typeof(IAddedStatsAccessibleState), GameState.ToAddedStats),
            (typeof(IQuestDialogueAccessibleState), GameState.QuestDialogueStarted),
            (typeof(ISubscriptionRewardAccessibleState), DowntownEntryState.ShowSubscriptionReward),
            (typeof(IRateUsAccessibleState), GameState.ToRateUs),
            (typeof(ISpecialOfferAccessibleState), DowntownEntryState.OpenSpecialOfferPopup),
            (typeof(IPromocodeAccessibleState), GameState.ToPromocode),
        ];

        // These two accept their own kind, and stay as they are.
        AssertNone(
            from each in Windows
            from popup in popups
            where popup.Marker.IsInstanceOfType(each.Window) && each.Window is not (AddedStatsState or QuestDialogueState)
            where !Holds(each.Place, each.Window.Event(popup.Event)?.ToState)
            select $"{each}: {popup.Event.Id}");
    }

    [Fact]
    public void Every_paid_question_in_town_has_its_way_to_the_shop() => AssertNone(
        from each in Windows
        where each.Window is IDialogueWithPriceDowntownState
        where !Holds(each.Place, typeof(GoToShopState)) || !Holds(each.Place, typeof(ExitToShopState))
        select $"{each}");

    private static bool Holds(NestingState place, Type? window) => place.States.Any(state => state.GetType() == window);

    private static void AssertNone(IEnumerable<string> faults)
    {
        string found = string.Join('\n', faults);
        Assert.True(found == "", found);
    }
}
