using static System.FormattableString;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Heals dead heroes after an expedition.</summary>
public sealed class Hospital
{
    private readonly IStuff stuff;
    private readonly IWallet wallet;
    private readonly TimeProvider clock;
    private readonly List<HeroInfo> heroes = [];
    private readonly List<Hero> heroesWaiting = [];

    public Hospital(IStuff stuff, IWallet wallet, Map map, TimeProvider clock)
    {
        this.stuff = stuff;
        this.wallet = wallet;
        this.clock = clock;
        map.OnOnMapChanged += onMap =>
        {
            if (!onMap) OnExpeditionEnd();
        };
    }

    public IReadOnlyList<IHospitalHero> HeroesHealing => heroes;

    /// <summary>The heroes who have died on the current expedition.</summary>
    public IReadOnlyList<Hero> HeroesWaiting => heroesWaiting;

    /// <summary>Adds a hero who has died on the current expedition. Part of the public API.</summary>
    public void AddHeroToWaiting(Hero hero) => heroesWaiting.Add(hero);

    public void AddHeroesToWaiting(IEnumerable<Hero> fallen) => heroesWaiting.AddRange(fallen);

    public void AddHeroFromSave(Hero hero, TimerInterval healTimer) => heroes.Add(new HeroInfo(hero, healTimer));

    public bool Holds(ulong heroId) => heroes.Exists(patient => patient.Hero.Id == heroId);

    public bool HasHealed(ulong heroId) => heroes.Exists(patient => patient.Hero.Id == heroId && patient.IsHealed);

    public Hero TakeHealedHero(ulong heroId)
    {
        HeroInfo patient = Find(heroId, nameof(TakeHealedHero));
        if (!patient.IsHealed)
        {
            throw new HospitalHeroNotReadyException(
                Invariant($"Hospital.GetHealedHero hero {heroId} is not healed. minutes left `{MinutesLeft(patient):0.0}`"));
        }

        heroes.Remove(patient);
        patient.Hero.Reset(); // an update of the tables may have raised his maximum health since he was wounded
        return patient.Hero;
    }

    public List<Hero> TakeHealedHeroes() =>
        heroes.FindAll(patient => patient.IsHealed).ConvertAll(patient => TakeHealedHero(patient.Hero.Id));

    /// <summary>Heals a hero immediately in exchange for gems. Returns the price.</summary>
    public Price.Price HealForCurrency(ulong heroId)
    {
        HeroInfo patient = Find(heroId, nameof(HealForCurrency));
        Price.Price price = GetHealCost(patient);
        wallet.Pay(price, "Heal hero");
        patient.FinishHealing();
        return price;
    }

    /// <summary>
    /// Heals a hero immediately in exchange for an ad. This is only possible in the last minutes of his time in the hospital.
    /// </summary>
    public void HealForAds(ulong heroId)
    {
        HeroInfo patient = Find(heroId, nameof(HealForAds));
        if (MinutesLeft(patient) > stuff.GlobalVariables.Revive.ReviveAdTreshold)
        {
            throw new HospitalHeroNotReadyException(
                Invariant($"Hospital.HealForAds hero {heroId} is not ready for ADS healing. minutes left `{MinutesLeft(patient):0.0}`"));
        }

        patient.FinishHealing();
    }

    public Price.Price GetHealCost(IHospitalHero patient)
    {
        // The price falls with time. If the player's clock is slightly ahead, the client shows a price that is too low, so the server
        // subtracts a tolerance.
        TimeSpan timeLeft = patient.Interval.TimeLeft - TimerInterval.ClientTolerance;
        ReviveStruct revive = stuff.GlobalVariables.Revive;
        int cost = SkipPrices.Healing(timeLeft, revive.BaseReviveCost, revive.ReviveCostLogBase);
        return PriceFactory.Create(CurrencyEnum.Hard, cost);
    }

    private static double MinutesLeft(IHospitalHero patient) => patient.Interval.TimeLeft.TotalMinutes;

    private void OnExpeditionEnd()
    {
        foreach (Hero hero in heroesWaiting)
        {
            StuffHeroStartParam rarity = stuff.Get<StuffHeroStartParam>().Row(hero.Rarity);
            decimal minutes = rarity.ReviveBaseTime + (hero.Level - 1) * rarity.ReviveBonusTime;
            heroes.Add(new HeroInfo(hero, new TimerInterval(clock, TimeSpan.FromMinutes((double)minutes))));
        }

        heroesWaiting.Clear();
    }

    private HeroInfo Find(ulong heroId, string operation) =>
        heroes.Find(patient => patient.Hero.Id == heroId) ?? throw new HospitalHeroNotFoundException(operation);

    private sealed record HeroInfo(Hero Hero, TimerInterval Interval) : IHospitalHero
    {
        // Whether the hero can leave the hospital. A payment or an ad sets the interval to zero. This is checked separately, because such a
        // timer is not ready yet if no time has passed since the healing started.
        public bool IsHealed => Interval.Interval == TimeSpan.Zero || Interval.IsReady;

        public void FinishHealing() => Interval.Interval = TimeSpan.Zero;
    }
}
