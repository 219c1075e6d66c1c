using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Hospital;
using Brassfold.Cinderlot.Model.Hospital;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Hospital;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class HospitalTests
{
    [Fact]
    public void After_several_reconnects_each_hero_is_still_listed_exactly_once()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Squad(level: 3).FillTavern(6));
        ulong[] everybody = [.. game.Tavern.FreeHeroes.Select(hero => hero.Id).Order()];
        var field = new TestBattle(game);
        field.Attack("squad_ridgebacks_all").Surrender();
        field.Leave();
        AssertEverybodyIsListedOnce(inHospital: 4);

        for (int i = 0; i < 5; i++)
        {
            game.CutAndReconnect();
            AssertEverybodyIsListedOnce(inHospital: 4);
        }

        game.Enter(DowntownState.OpenHospital);
        IHospitalViewModel ward = game.Get<IHospitalViewModel>();
        foreach (int left in (int[])[3, 2])
        {
            ward.Heal(ward.Heroes[0].Hero);
            game.AgreeToPay();
            AssertEverybodyIsListedOnce(inHospital: left);
        }

        game.Advance(game.Get<IHospitalModel>().Heroes.Max(patient => patient.Timer.TimeLeft) + TimeSpan.FromSeconds(2));
        AssertEverybodyIsListedOnce(inHospital: 0);
        game.AssertSameAfterLogin();

        void AssertEverybodyIsListedOnce(int inHospital)
        {
            game.Settle();
            ITavernViewModel hall = game.Get<ITavernViewModel>();
            Assert.Equal(everybody, hall.HeroesWithActivity.Select(entry => entry.Hero.Id).Order());
            Assert.Equal(inHospital, hall.HeroesWithActivity.Count(entry => entry.HeroActivity == HeroActivity.Hospital));
            Assert.Equal("6/12", hall.CapacityLabel.Value);
        }
    }

    [Fact]
    public void A_badge_marks_the_hospital_only_while_it_has_new_patients()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Squad(level: 3).Set(CurrencyEnum.Hard, 10_000));
        IReadOnlyModelItem<bool> flag = game.Get<IHospitalBuildingViewModel>().DeadHeroesNewNotification.Value;
        Fall();
        game.Enter(DowntownState.OpenHospital);
        Assert.False(flag.Value);
        game.Get<IHospitalViewModel>().HealAll();
        game.AgreeToPay();
        game.Settle();
        game.GoBack();

        Fall();
        game.Advance(game.Get<IHospitalModel>().Heroes.Max(patient => patient.Timer.TimeLeft) + TimeSpan.FromSeconds(2));
        Assert.False(flag.Value);

        void Fall()
        {
            var field = new TestBattle(game);
            field.Attack("squad_ridgebacks_all").Surrender();
            field.Leave();
            Assert.True(flag.Value);
        }
    }

    [Fact]
    public void Patients_in_the_hospital_recover_over_time_or_are_healed_for_gems()
    {
        using TestClient game = PlayWithPatients(hardCurrency: 1000, minutes: [5, 60, 90, 120]);
        IHospitalViewModel ward = game.Get<IHospitalViewModel>();
        game.Advance(TimeSpan.FromMinutes(6));
        Assert.Equal(3, ward.Heroes.Count);

        int price = AmountOf(ward.Heroes[0].RevivePrice);
        ward.Heal(ward.Heroes[0].Hero);
        game.Get<IMessageWithPriceModel>().Accept();
        Assert.False(ward.CanInteract.Value);
        game.Settle();
        Assert.Equal((2, 1000 - price), (ward.Heroes.Count, game.Balance(CurrencyEnum.Hard)));

        price += AmountOf(ward.HealAllPriceViewModel);
        ward.HealAll();
        game.Get<IMessageWithPriceModel>().Accept();
        game.Settle();
        Assert.Equal((false, 1000 - price), (ward.CanHealAll.Value, game.Balance(CurrencyEnum.Hard)));
        Assert.Equal(5, game.Tavern.FreeHeroes.Count);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_double_click_on_the_button_to_heal_a_patient_is_charged_only_once()
    {
        using TestClient game = PlayWithPatients(hardCurrency: 1000, minutes: [60, 90]);
        IHospitalViewModel ward = game.Get<IHospitalViewModel>();
        IClientSession session = game.Session;
        int price = AmountOf(ward.Heroes[0].RevivePrice);

        game.Connection.Responses.Hold();
        ward.Heal(ward.Heroes[0].Hero);
        game.AgreeToPay();
        game.Get<IHospitalModel>().HealHeroForHardComfirm();
        game.Get<IHospitalModel>().HealAllComfirm();
        game.Connection.Responses.Release();
        game.Settle();

        Assert.Same(session, game.Session);
        Assert.Equal((1, 1000 - price), (ward.Heroes.Count, game.Balance(CurrencyEnum.Hard)));
    }

    [Fact]
    public void The_player_cannot_pay_twice_for_healing_one_patient_while_another_one_recovers()
    {
        using TestClient game = PlayWithPatients(hardCurrency: 1000, minutes: [5, 60]);
        IHospitalViewModel ward = game.Get<IHospitalViewModel>();

        game.Connection.Responses.Hold();
        game.Host.Clock.Advance(TimeSpan.FromMinutes(6));
        game.RunUntil(() => game.OnServer.Hospital.HeroesHealing.Count == 1);
        game.Connection.Requests.Hold();
        ward.Heal(ward.Heroes[1].Hero);
        game.AgreeToPay();
        game.Connection.Responses.Release();
        game.RunUntil(() => ward.Heroes.Count == 1);
        Assert.False(ward.CanInteract.Value);

        game.Connection.Requests.Release();
        game.Settle();
        Assert.Equal((0, true), (ward.Heroes.Count, ward.CanInteract.Value));
    }

    [Fact]
    public void The_price_in_the_question_about_healing_decreases_over_time_and_the_question_closes_after_the_recovery()
    {
        using TestClient game = PlayWithPatients(hardCurrency: 1000, minutes: [600]);
        IHospitalViewModel ward = game.Get<IHospitalViewModel>();
        ward.Heal(ward.Heroes[0].Hero);
        int first = ShownPrice();

        game.CutAndReconnect();
        game.Advance(TimeSpan.FromMinutes(598));
        Assert.IsType<ConfirmHealForHardDialogState>(game.Window);
        Assert.InRange(ShownPrice(), 1, first - 1);

        game.Advance(TimeSpan.FromMinutes(3));
        Assert.IsType<HospitalEntryState>(game.Window);
        Assert.Equal(1000, game.Balance(CurrencyEnum.Hard));

        int ShownPrice() => ((ICurrencyPriceUnit)game.Get<IMessageWithPriceModel>().Price.Value!.PriceUnits[0]).Amount;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Without_enough_gems_the_hospital_offers_the_shop(bool inVideoWindow)
    {
        using TestClient game = PlayWithPatients(hardCurrency: 0, minutes: [5]);
        IHospitalViewModel ward = game.Get<IHospitalViewModel>();
        if (inVideoWindow)
        {
            ward.HealForAds(ward.Heroes[0].Hero);
            game.Get<IHospitalConfirmViewModel>().OnHardButtonClick();
        }
        else
        {
            ward.Heal(ward.Heroes[0].Hero);
            game.Get<IMessageWithPriceModel>().Accept();
        }

        Assert.IsType<GoToShopState>(game.Window);
        game.GoBack();
        Assert.True(ward.IsInteractive.Value && ward.CanInteract.Value);
    }

    private static int AmountOf(IPriceItemViewModel price) => ((IQuantitativePriceUnitViewModel)price.PriceUnits.Single()).Quantity;

    private static TestClient PlayWithPatients(int hardCurrency, int[] minutes)
    {
        var host = new TestHost();
        TestClient game = host.AddClient().LogIn(seed =>
        {
            seed.Veteran().FillTavern(5).Set(CurrencyEnum.Hard, hardCurrency);
            foreach (int time in minutes) seed.Injure(TimeSpan.FromMinutes(time), host.Clock);
        });
        host.Clock.Stop(); // otherwise, the prices would decrease while a test is running
        game.Enter(DowntownState.OpenHospital);
        return game;
    }
}
