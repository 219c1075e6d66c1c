using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using GameState = Brassfold.Cinderlot.Model.Fsm.NestedState;
using NestedState = Brassfold.Common.Model.Fsm.NestedState;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>States are found by their exact class, so a window that a place has forgotten compiles, and fails only when played.</summary>
public sealed class PlaceWindowsTests : IDisposable
{
    private readonly TestClient game = TestClient.Watch(seed => seed.Veteran().Squad(10));

    private IEnumerable<NestingState> Places => game.Get<IReadOnlyList<DefaultState>>().OfType<NestingState>();

    private IEnumerable<(NestingState Place, NestedState Window)> Windows =>
        from place in Places
        from window in place.States.OfType<NestedState>()
        where window is not IExitState
        select (place, window);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_window_stands_in_a_place()
    {
        // Neither a class that others derive from, nor a talk that no quest starts yet, nor what ConnectState makes for itself.
        Type[] unbound =
        [
            typeof(EntryState), typeof(QuestDalogueState), typeof(ConnectEntryState), typeof(ServerUnavailableState),
            typeof(UpdateAvailableState), typeof(ServerMaintenanceUpcomingState),
        ];

        AssertNone(
            from type in typeof(NestingState).Assembly.GetTypes()
            where !type.IsAbstract && type.IsAssignableTo(typeof(NestedState))
            where !Places.Any(place => Holds(place, type)) && !unbound.Contains(type)
            select $"{type}: say where it opens, with BindWindow<{type.Name}>().In<...>()");
    }

    [Fact]
    public void Every_window_has_a_view()
    {
        AssertNone(Unseen(place => place is not (MapState or BattleState or TestState)));

        var battlefield = new Battlefield(game);
        battlefield.Depart();
        AssertNone(Unseen(place => place is MapState));

        battlefield.Attack("squad_litter");
        AssertNone(Unseen(place => place is BattleState));
    }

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

        // The windows of the map ask for its location when they are left.
        new Battlefield(game).Depart();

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

    /// <summary>The windows of these places that would leave the screen as it was. Their scenes must be loaded.</summary>
    private IEnumerable<string> Unseen(Func<NestingState, bool> isAsked) =>
        from each in Windows
        where isAsked(each.Place) && each.Window is not (IStepState or RewardState) // rewards open their window by a queue
        where !game.Stage.ViewsFor(each.Window, each.Place).Any()
        select $"{each}: open it in the scene's layout, or make it an IStepState";
}
