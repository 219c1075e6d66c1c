using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using GameState = Brassfold.Cinderlot.Model.Fsm.NestedState;
using NestedState = Brassfold.Common.Model.Fsm.NestedState;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>
/// Tests that each window is registered for a place. The game finds states by their exact class, so a missing registration causes no
/// compiler error, but an error during the game.
/// </summary>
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
    public void Every_window_belongs_to_a_place_such_as_the_town_or_the_map()
    {
        // These states belong to no place: a base class, and states of the public API that the game itself does not use.
        Type[] unbound =
        [
            typeof(EntryState), typeof(QuestDalogueState), typeof(ConnectEntryState), typeof(ServerUnavailableState),
            typeof(UpdateAvailableState), typeof(ServerMaintenanceUpcomingState),
        ];

        AssertNone(
            from type in typeof(NestingState).Assembly.GetTypes()
            where !type.IsAbstract && type.IsAssignableTo(typeof(NestedState))
            where !Places.Any(place => Contains(place, type)) && !unbound.Contains(type)
            select $"{type}: say where it opens, with BindWindow<{type.Name}>().In<...>()");
    }

    [Fact]
    public void Every_window_has_a_view()
    {
        AssertNone(FindWindowsWithoutView(place => place is not (MapState or BattleState or TestState)));

        var battlefield = new TestBattle(game);
        battlefield.Depart();
        AssertNone(FindWindowsWithoutView(place => place is MapState));

        battlefield.Attack("squad_litter");
        AssertNone(FindWindowsWithoutView(place => place is BattleState));
    }

    [Fact]
    public void A_popup_can_open_above_every_window_that_allows_it()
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

        // Starts a trip, because a dialogue that interrupts the map accesses the current location.
        new TestBattle(game).Depart();

        // Leaves out AddedStatsState and QuestDialogueState. They allow only pop-ups of their own type, and these cause no change of state.
        AssertNone(
            from each in Windows
            from popup in popups
            where popup.Marker.IsInstanceOfType(each.Window) && each.Window is not (AddedStatsState or QuestDialogueState)
            where !Contains(each.Place, each.Window.Event(popup.Event)?.ToState)
            select $"{each}: {popup.Event.Id}");
    }

    [Fact]
    public void Every_question_about_a_payment_in_the_town_can_lead_to_the_shop() => AssertNone(
        from each in Windows
        where each.Window is IDialogueWithPriceDowntownState
        where !Contains(each.Place, typeof(GoToShopState)) || !Contains(each.Place, typeof(ExitToShopState))
        select $"{each}");

    private static bool Contains(NestingState place, Type? window) => place.States.Any(state => state.GetType() == window);

    private static void AssertNone(IEnumerable<string> faults)
    {
        string found = string.Join('\n', faults);
        Assert.True(found == "", found);
    }

    /// <summary>Finds windows without a view in the given places. The scenes of these places must be loaded.</summary>
    private IEnumerable<string> FindWindowsWithoutView(Func<NestingState, bool> isIncluded) =>
        from each in Windows
        where isIncluded(each.Place) && each.Window is not (IStepState or RewardState) // the views of rewards do not belong to a state
        where !game.Stage.ViewsFor(each.Window, each.Place).Any()
        select $"{each}: open it in the scene's layout, or make it an IStepState";
}
