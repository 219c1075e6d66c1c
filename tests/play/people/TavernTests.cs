/*
 * Checks hiring, dismissing, refreshing, upgrading and filtering in the tavern, including what
 * happens when messages are late or lost. A test seeds an account, opens the tavern with the
 * helpers on the test client and then acts through view-models. Holding requests keeps the server
 * unaware of an action, while holding responses lets the server act and leaves the client waiting.
 * The order of Hold, action, Cut, Release and reconnect therefore decides which case is tested.
 */
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class TavernTests
{
    [Fact]
    public void If_the_tavern_has_one_free_place_a_second_hire_is_rejected_before_the_server_has_confirmed_the_first()
    {
        // Leaves a single free place: with the 12 places of the label checked below, 11 are taken.
        using var game = TestClient.Play(seed => seed.Veteran().FillTavern(seed.Player.Tavern.MaxCapacity - 1));
        List<string> toasts = game.WatchToasts();
        ITavernRecrutingViewModel offers = game.OpenRecruits();
        // Compared at the end to show that the rejected hire did not cost the client its
        // connection.
        int connections = game.Connection.ConnectionAttempts;

        // While the responses are held, the client cannot know the result of the first hire, so it
        // has to count the pending hero itself when it judges the second.
        game.Connection.Responses.Hold();
        // The two recruits are copied first, because a hire can change the collection while the
        // loop runs.
        foreach (IRecruitViewModel recruit in offers.Recruits.Take(2).ToArray())
        {
            offers.HireRecruit(recruit.Id);
            game.Get<IHirePopupViewModel>().PurchaseForSoft();
        }

        game.RunFor(TimeSpan.FromSeconds(2));
        game.Connection.Responses.Release();
        game.Settle();

        // Exactly one toast means that the second hire was refused and the first was not.
        Assert.Equal(["no_place_in_the_bar"], toasts);
        Assert.Equal("12/12", game.Get<ITavernViewModel>().CapacityLabel.Value);
        Assert.Equal(connections, game.Connection.ConnectionAttempts);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void New_recruits_arrive_on_time_even_if_the_client_has_requested_them_too_early()
    {
        using var game = TestClient.Play(seed => seed.Veteran());
        game.Host.Clock.Stop(); // the game repeats its request after five seconds
        // Stops one minute short of the delivery, so that the tick below comes too early.
        game.Advance(game.Tavern.DeliveryTimer.TimeLeft - TimeSpan.FromMinutes(1));
        IRecruit old = game.Tavern.Recruits[0];

        game.Tavern.DeliveryTimerTick();
        game.Settle();
        // The early request must not replace the recruits.
        Assert.Contains(old, game.Tavern.Recruits);

        // The test raises no second tick here, so the new recruits must come once the remaining
        // minute has passed.
        game.Advance(TimeSpan.FromMinutes(1));
        Assert.DoesNotContain(old, game.Tavern.Recruits);
    }

    [Fact]
    public void If_the_request_to_hire_a_hero_is_lost_the_player_pays_nothing_and_can_repeat_it()
    {
        using var game = TestClient.Play(seed => seed.Veteran());
        ITavernRecrutingViewModel offers = game.OpenRecruits();
        ulong recruit = offers.Recruits[0].Id;
        int money = game.Balance(CurrencyEnum.Soft);
        int heroes = game.Tavern.FreeHeroes.Count;

        // Keeps the hire from the server, so that the client alone has booked it.
        game.Connection.Requests.Hold();
        offers.HireRecruit(recruit);
        game.Get<IHirePopupViewModel>().PurchaseForSoft();
        // The price is taken at once, without waiting for the server. This makes the later
        // comparison with the full amount meaningful.
        Assert.True(game.Balance(CurrencyEnum.Soft) < money);
        // The connection is cut before the requests are released. In the reverse order the hire
        // could still reach the server and would not be lost.
        game.Connection.Cut();
        game.Connection.Requests.Release();
        game.CutAndReconnect();
        Assert.Equal(money, game.Balance(CurrencyEnum.Soft));

        // The same recruit must still be on offer after the reconnect. One more hero at the end
        // shows that the two attempts led to a single hire.
        offers.HireRecruit(recruit);
        game.Get<IHirePopupViewModel>().PurchaseForSoft();
        game.Settle();
        Assert.Equal(heroes + 1, game.Tavern.FreeHeroes.Count);
    }

    [Theory]
    [InlineData("English", "Bunker")]
    [InlineData("Russian", "Бункер")]
    public void The_question_before_a_dismissal_shows_the_translated_name_of_the_hero(string language, string name)
    {
        using var game = TestClient.Play(seed => seed.Veteran().NamedHeroes());
        game.Get<ISettingsModel>().SetLanguage(language);
        game.Enter(DowntownState.OpenBar);
        // The hero is found by the same name in both languages, as the model keeps it
        // untranslated. Only the argument of the message is expected in the chosen language.
        game.Get<ITavernViewModel>().DismissHero(game.Tavern.FreeHeroes.First(hero => hero.Name == "Bunker"));

        Assert.Equal([name], game.Get<IMessageInfo>().ArgsForText);
    }

    [Fact]
    public void The_player_cannot_dismiss_so_many_heroes_that_fewer_than_a_full_squad_remain()
    {
        // One hero more than a squad of four: the first dismissal goes from 5 to 4 and is allowed,
        // the second would leave 3 and is refused.
        using var game = TestClient.Play(seed => seed.Veteran().FillTavern(5));
        game.Enter(DowntownState.OpenBar);
        ITavernViewModel hall = game.Get<ITavernViewModel>();

        hall.DismissHero(game.Tavern.FreeHeroes[0]);
        game.Accept();
        // No Settle comes in between, so the refusal cannot wait for the server to confirm the
        // first dismissal.
        hall.DismissHero(game.Tavern.FreeHeroes[1]);

        Assert.IsType<DismissHeroNotAvailableMessageState>(game.Window);
        game.Settle();
        Assert.Equal(4, hall.HeroesWithActivity.Count);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_hire_of_a_recruit_is_cancelled_if_the_connection_is_lost_while_the_shop_is_offered()
    {
        using var game = TestClient.Play(seed => seed.Veteran());
        ITavernRecrutingViewModel offers = game.OpenRecruits();
        offers.HireRecruit(offers.Recruits[0].Id);
        // Sends the event straight to the nested state machine, which brings up the shop offer
        // without the need for an empty purse.
        game.Get<INestedStateMachine>().Event(PurchaseMercenaryState.GoShopPopup);
        Assert.IsType<GoToShopState>(game.Window);

        // After the reconnect, the server no longer knows which recruit the player has selected.
        game.CutAndReconnect();

        Assert.IsType<TavernAvailableMercenariesState>(game.Window);
    }

    [Fact]
    public void If_the_response_to_the_last_upgrade_is_lost_the_upgrade_window_closes_after_the_reconnect()
    {
        using var game = TestClient.Play(seed =>
        {
            // One level below the maximum, so that the next upgrade is the last one.
            seed.Veteran().Player.Tavern.Level = seed.Player.Tavern.MaxLevel - 1;
            // The keys are copied so that Set may write to the holder during the loop.
            foreach (ResourceEnum resource in seed.Player.ResourcesHolder.Resources.Keys.ToArray()) seed.Set(resource, 1_000_000);
        });
        game.Enter(DowntownState.OpenBar);
        game.Get<ITavernViewModel>().ShowUpgradeDialog();

        game.Connection.Responses.Hold();
        game.Get<ITavernUpgradeViewModel>().UpgradeSuccess();
        // Waits until the server has carried out the upgrade. Cutting earlier could lose the
        // request instead of the response, which is another case.
        game.RunUntil(() => game.OnServer.Tavern.IsMaxLevel);
        game.CutAndReconnect();

        // The held response never told the client about the new level, so it must learn it from
        // the reconnect and close a window that has nothing left to offer.
        Assert.True(game.Tavern.IsMaxLevel.Value);
        Assert.IsType<TavernEntryState>(game.Window);
    }

    [Fact]
    public void The_player_can_wait_for_new_recruits_or_get_them_immediately_for_money_or_a_contract()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Give("contract_rare"));
        game.Host.Clock.Stop(); // otherwise, the buttons could be enabled again before the test looks at them
        ITavernRecrutingViewModel offers = game.OpenRecruits();
        // Each way runs when the loop calls it, one after the other on the same account, so each
        // starts from the recruits that the previous one brought.
        Action[] ways =
        [
            () => offers.ForceGenerateNewMercenaryes(CurrencyEnum.Soft),
            () => offers.ForceGenerateNewMercenaryes(CurrencyEnum.Hard),
            () => WaitForDelivery(game),
            () => UseContract(game),
        ];

        foreach (Action refresh in ways)
        {
            ulong[] before = [.. offers.Recruits.Select(recruit => recruit.Id)];
            refresh();
            // All is also true for an empty list, so the next assertion makes sure that recruits
            // have arrived and the old ones were not just removed.
            game.RunUntil(() => offers.Recruits.All(recruit => !before.Contains(recruit.Id)));
            Assert.NotEmpty(offers.Recruits);
            Assert.False(offers.RefreshButtonsInteractable.Value);

            // The buttons come back within three seconds. The next way needs them enabled too.
            game.Advance(TimeSpan.FromSeconds(3));
            Assert.True(offers.RefreshButtonsInteractable.Value);
        }

        // The one contract that was given must be used up.
        Assert.Empty(game.Get<IContractSelectPopupViewModel>().ContractItems);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void Recruits_of_a_contract_are_replaced_only_after_a_confirmation()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Give("contract_rare"));
        ITavernRecrutingViewModel offers = game.OpenRecruits();
        UseContract(game);
        game.Settle();
        // Identifies a recruit brought by the contract, to tell whether the offer was replaced.
        ulong called = offers.Recruits[0].Id;

        // Gives the refresh buttons time to become enabled after the contract.
        game.Advance(TimeSpan.FromSeconds(3));
        offers.ForceGenerateNewMercenaryes(CurrencyEnum.Soft);
        // Going back declines the question, so the called recruits must stay. The second attempt
        // below accepts it.
        game.GoBack();
        game.Settle();
        Assert.Equal(called, offers.Recruits[0].Id);

        offers.ForceGenerateNewMercenaryes(CurrencyEnum.Soft);
        game.Accept();
        game.Settle();
        Assert.DoesNotContain(offers.Recruits, recruit => recruit.Id == called);
        Assert.IsType<TavernAvailableMercenariesState>(game.Window);
        game.AssertSameAfterLogin();
    }

    /// <summary>
    /// With 3 on offer, 2 remain after the hire; with 1, the list becomes empty, which must not
    /// pass for the arrival of new recruits.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(1)]
    public void The_button_for_new_recruits_stays_disabled_until_they_arrive_even_if_a_hire_is_completed_before(int onOffer)
    {
        using var game = TestClient.Play(seed => seed.Veteran());
        // Changes the offer on the server only; the reconnect then brings it to the client.
        game.OnServer.Tavern.SetRecruits([.. game.OnServer.Tavern.Recruits.CurrentObjects.Take(onOffer)]);
        game.CutAndReconnect();
        ITavernRecrutingViewModel offers = game.OpenRecruits();
        game.Advance(TimeSpan.FromSeconds(3));

        game.Connection.Responses.Hold();
        offers.HireRecruit(offers.Recruits[0].Id);
        game.Get<IHirePopupViewModel>().PurchaseForSoft();
        // The server has completed the hire, but its response is still held. Requests are held
        // only from here on, so the hire gets through and the refresh does not.
        game.RunUntil(() => game.OnServer.Tavern.Recruits.CurrentObjects.Count() == onOffer - 1);
        game.Connection.Requests.Hold();
        offers.ForceGenerateNewMercenaryes(CurrencyEnum.Soft);
        game.Connection.Responses.Release();
        // The hire is now complete on the client too, while the refresh is still waiting to be
        // sent.
        game.RunUntil(() => offers.Recruits.Count == onOffer - 1);
        // Passes the three seconds after which the button is otherwise enabled, so it can stay
        // disabled only because the refresh is outstanding.
        game.Host.Clock.Advance(TimeSpan.FromSeconds(3));
        game.RunFrames(2);
        Assert.False(offers.RefreshButtonsInteractable.Value);

        game.Connection.Requests.Release();
        game.RunUntil(() => offers.Recruits.Count == 3);
        game.Advance(TimeSpan.FromSeconds(3));
        Assert.True(offers.RefreshButtonsInteractable.Value);
    }

    [Fact]
    public void If_the_request_for_new_recruits_is_lost_the_player_can_repeat_it()
    {
        using var game = TestClient.Play(seed => seed.Veteran());
        // With no recruits at the start, an empty list after the reconnect proves that the refresh
        // was lost.
        game.OnServer.Tavern.SetRecruits([]);
        game.CutAndReconnect();
        ITavernRecrutingViewModel offers = game.OpenRecruits();
        game.Advance(TimeSpan.FromSeconds(2));

        game.Connection.Requests.Hold();
        offers.ForceGenerateNewMercenaryes(CurrencyEnum.Soft);
        Assert.False(offers.RefreshButtonsInteractable.Value);
        // As with the lost hire, the cut has to precede the release, or the request could still
        // arrive.
        game.Connection.Cut();
        game.Connection.Requests.Release();
        game.CutAndReconnect();
        Assert.Empty(offers.Recruits);

        // No recruits have come that could end the wait, so the button must recover without them.
        game.Advance(TimeSpan.FromSeconds(2));
        Assert.True(offers.RefreshButtonsInteractable.Value);
    }

    [Fact]
    public void An_upgrade_and_extra_beds_each_increase_the_capacity_of_the_tavern()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Set(ResourceEnum.Scrap, 100_000));
        game.Enter(DowntownState.OpenBar);
        ITavernUpgradeViewModel upgrade = game.Get<ITavernUpgradeViewModel>();
        // Worked out before anything is bought, because the upgrade changes NextCapacity. If the
        // next level gives 14 and a step is 2, the result must be 16.
        int expected = upgrade.NextCapacity.Value + game.Tavern.ExtraCapacityStep.Value;

        game.Get<ITavernViewModel>().ShowUpgradeDialog();
        Assert.True(upgrade.UpgradeButton.IsInteractive.Value);
        upgrade.UpgradeSuccess();
        // Checked before Settle, so the button must lock while the upgrade is unconfirmed. The
        // beds are then bought without settling either, which makes both purchases overlap.
        Assert.False(upgrade.UpgradeButton.IsInteractive.Value);
        upgrade.Leave();
        game.Get<ITavernViewModel>().PurchaseTavernCapacity();
        game.Get<IMessageWithPriceModel>().Accept();
        game.Settle();

        Assert.Equal((2, expected), (upgrade.CurrentLevel.Value, upgrade.CurrentCapacity.Value));
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData("button")]
    [InlineData("Escape")]
    [InlineData("hospital")]
    public void The_filter_for_heroes_is_still_set_after_a_reconnect_but_reset_when_the_player_leaves_the_tavern(string exit)
    {
        using var game = TestClient.Play(seed => seed.Veteran().FillTavern(6));
        game.Enter(DowntownState.OpenBar);
        ITavernViewModel hall = game.Get<ITavernViewModel>();
        ITavernFilterViewModel filter = game.Get<ITavernFilterViewModel>();
        string gunner = game.Tavern.FreeHeroes[^1].Key;
        // Several heroes may share the key, so they are counted before the filter is set.
        int gunners = game.Tavern.FreeHeroes.Count(hero => hero.Key == gunner);

        hall.ShowFiltersDialog();
        filter.FiltersByHeroClassClick(gunner);
        // A click only marks the class: all 6 heroes stay visible until DoAction applies the
        // choice.
        Assert.Equal(6, hall.HeroesWithActivity.Count);
        filter.DoAction();
        hall.ShowFiltersDialog();
        filter.AllFiltersByRarityClick();
        // Going back instead of DoAction must discard the marked rarities and keep the class
        // applied earlier.
        game.GoBack();
        Assert.DoesNotContain(filter.FiltersByRarity.Values, box => box.Value);
        game.CutAndReconnect();
        Assert.Equal(gunners, hall.HeroesWithActivity.Count);
        Assert.True(filter.FiltersByHeroClass[gunner].Value);

        Action leave = exit switch
        {
            "button" => hall.Leave,
            "Escape" => game.Get<IGlobalBackViewModel>().Back,
            _ => hall.OnHospitalHeroPressed,
        };
        leave();
        // Leaving for the hospital asks for a confirmation first; the other exits do not.
        if (exit == "hospital") game.Accept();
        Assert.IsNotType<BarState>(game.Place);
        // The same view-model is read after leaving, so all 6 heroes show that the filter was
        // reset.
        Assert.Equal(6, hall.HeroesWithActivity.Count);
    }

    private static void WaitForDelivery(TestClient game)
    {
        // A full interval and one second is more than the timer can have left, wherever it stood.
        game.Advance(game.Tavern.DeliveryTimer.Interval + TimeSpan.FromSeconds(1));
        game.Get<ITavernViewModel>().DeliveryTimer.TimerDone();
    }

    private static void UseContract(TestClient game)
    {
        game.Get<ITavernRecrutingViewModel>().TicketMercenaryGeneration();
        // Single fails unless exactly one contract is on offer, so the account must hold one
        // before this call.
        game.Get<IContractSelectPopupViewModel>().ContractItems.Single().OnClick();
        game.Accept();
    }
}
