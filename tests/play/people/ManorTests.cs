/*
 * Plays the manor through its view-models on a test client and compares what the screens promise
 * with what then happens. PlayInManor seeds the account and enters the manor, after which a test
 * acts, settles the game and reads the same view-models again. Checks placed before Settle see the
 * state while the server's answer is outstanding, and those after it see the confirmed state, so
 * the order of these calls matters.
 */
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.ViewModel.Manor;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class ManorTests
{
    [Fact]
    public void A_storage_is_full_exactly_after_the_displayed_time()
    {
        using TestClient game = PlayInManor(seed => seed.Set(ResourceEnum.Fuel, 0));
        IManorViewModel manor = game.Get<IManorViewModel>();
        IManorItemInfoViewModel fuel = manor.ResourcesInfoItems[0];
        while (fuel.AddWorkersButtonInteractable.Value) fuel.AddWorker();
        // Without a worker the fill time below would say nothing about production, so the test
        // stops here if the loop hired nobody.
        Assert.True(fuel.WorkersCount.Value > 0);
        TimeSpan margin = game.Get<IManorModel>().DeliveryTimer.Interval / 2;

        // Deliveries fall half an interval before and after the displayed time. With an interval
        // of 10 minutes and 60 minutes left, they come at 55 and 65: the first must leave room,
        // the second must fill the storage.
        Deliver(after: fuel.LeftToFill() - margin);
        Assert.InRange(fuel.ResourceValue.Value, 1, fuel.ResourceCapacity.Value - 0.01f);
        Deliver(after: margin * 2);
        Assert.Equal((fuel.ResourceCapacity.Value, TimeSpan.Zero), (fuel.ResourceValue.Value, fuel.LeftToFill()));

        fuel.RemoveWorker();
        game.AssertSameAfterLogin();

        void Deliver(TimeSpan after)
        {
            // The time must pass before the timer is reported as done, since the delivery depends
            // on the elapsed time.
            game.Advance(after);
            manor.DeliveryTimer.TimerDone();
            game.Settle();
        }
    }

    [Fact]
    public void A_second_manor_upgrade_can_be_bought_only_after_the_server_has_confirmed_the_first()
    {
        using TestClient game = PlayInManor(seed => seed.Set(ResourceEnum.Scrap, 100_000));
        IManorViewModel manor = game.Get<IManorViewModel>();
        IBaseManorPopupInterface barracks = game.Get<IManorUpgradePopupViewModel>();
        IBaseManorPopupInterface storage = game.Get<IManorStorageUpgradePopupViewModel>();

        foreach ((Action open, IBaseManorPopupInterface popup) in new (Action, IBaseManorPopupInterface)[]
        {
            (manor.ResourcesInfoItems[0].UpgradeStorage, storage), (manor.ShowUpgradeBarracksDialog, barracks),
        })
        {
            open();
            (int, int) promised = (popup.NextLevel.Value, popup.NextLevelSpecificValue.Value);
            Assert.True(popup.ActionButtonViewModel.IsInteractive.Value);
            popup.DoActionSuccess();
            // Read before Settle, while the purchase is unconfirmed. Buying in one popup must
            // block both, as they share the limit.
            Assert.False(barracks.ActionButtonViewModel.IsInteractive.Value || storage.ActionButtonViewModel.IsInteractive.Value);
            game.Settle();
            // The second pass also needs an interactive button, which proves that the confirmation
            // lifted the block.
            Assert.Equal(promised, (popup.CurrentLevel.Value, popup.CurrentLevelSpecificValue.Value));
        }

        game.AssertSameAfterLogin();
    }

    private static TestClient PlayInManor(Action<Seed> change)
    {
        var game = TestClient.Play(seed =>
        {
            seed.Player.Manor.GetBuilding(ResourceEnum.Fuel).AddMaxWorkers(2);
            // Runs after Veteran, so an amount set by the test wins over whatever Veteran sets.
            change(seed.Veteran());
        });
        game.Enter(DowntownState.OpenManor);
        return game;
    }
}
