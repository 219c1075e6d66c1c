using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Hires recruits, and upgrades the tavern.
public partial class ServerSession
{
    private Price ExtraCapacityPrice => PriceFactory.Create(CurrencyEnum.Hard, stuff.GlobalVariables.Tavern.CapacityUpgradeCost);

    [RemotingMethod(nameof(Calls.ReserveRecruit))]
    public void ReserveRecruit(Msg.ReserveRecruitRequest request) => Tavern.ReserveRecruit(request.Id);

    [RemotingMethod(nameof(Calls.BuyHero))]
    public Msg.BuyHeroResponse BuyHero(Msg.BuyHeroRequest request)
    {
        if (!EnoughCapacityForHero()) throw new InvalidOperationException("[BuyHero] not enough capacity for buy hero");

        Recruit recruit = Tavern.Recruits.ReservedObject ?? throw new InvalidOperationException("[BuyHero] no recruit is reserved");
        Price price = (CurrencyEnum)request.Currency switch
        {
            CurrencyEnum.Soft => recruit.HirePriceSoft,
            CurrencyEnum.Hard => recruit.HirePriceHard,
            var other => throw new NotSupportedException($"Currency {other} is not supported in {nameof(ServerSession)}.{nameof(BuyHero)}"),
        };

        wallet.Pay(price, "buy hero");
        Tavern.RemoveRecruit(recruit.Id);
        Hero hero = HeroFactory.Create(recruit, modelPlayer.IdGenerator, stuff, random);
        modelPlayer.Heroes.Add(hero);
        return new Msg.BuyHeroResponse(recruit.Id, GenerateHeroResponse(hero), PriceMessageFactory.Create(price));
    }

    [RemotingMethod(nameof(Calls.UpgradeTavernLevel))]
    public void UpgradeTavernLevel()
    {
        Price price = GetTavernUpgradePrice()
            ?? throw new InvalidOperationException("[ServerSession.UpgradeTavernLevel] current tavern level is max");
        wallet.Pay(price, "Upgrade tavern level", out ItemsHolder.TakeResult taken);
        int level = ++Tavern.Level;

        Send(Pushes.UpgradeTavernLevelResult, new Msg.TavernUpgardeLevelResponse
        {
            Level = level,
            IsMaxLevel = Tavern.IsMaxLevel,
            PriceForSubstruct = PriceMessageFactory.Create(price),
            NextUpgradeCost = GetTavernUpgradePrice() is { } next ? PriceMessageFactory.Create(next) : null,
            ChancesGeneratingMercenariesAtCurrentLevel = { Tavern.GetChancesGeneratingMercenaries(level) },
            ChancesGeneratingMercenariesAtNextLevel = { Tavern.GetChancesGeneratingMercenaries(level + 1) },
            ChangeCapacityResponse = GetTavernCapacity(),
            CurrentMaxLevelHeroes = Tavern.ParamsAt(level).MaxMercLevel,
            NextMaxLevelHeroes = Tavern.ParamsAt(level + 1).MaxMercLevel,
            InventoryChanges = ItemsHolderChangeMessageFactory.Create(stuff, taken),
        });
        ingameEvents.Invoke(new TavernLevelupIngameEvent(level));
    }

    [RemotingMethod(nameof(Calls.AddTavernExtraCapacity))]
    public Msg.AddTavernExtraCapacityResponse AddTavernExtraCapacity()
    {
        wallet.Pay(ExtraCapacityPrice, "Add tavern extra capacity");
        Tavern.AddExtraCapacity();
        return new Msg.AddTavernExtraCapacityResponse(PriceMessageFactory.Create(ExtraCapacityPrice), GetTavernCapacity());
    }

    /// <summary>
    /// Delivers new recruits if they are due, and then describes the tavern. At the login, other methods that read the recruits must run
    /// after this one.
    /// </summary>
    private Msg.TavernStartData GetTavernStartData()
    {
        if (!Tavern.Recruits.Setted)
        {
            Tavern.DeliveryTimer.Restart();
            Tavern.SetRecruits(RecruitGenerator.FirstBatch());
        }

        TryDeliverRecruits();
        return new Msg.TavernStartData
        {
            CurrentLevel = Tavern.Level,
            IsMaxLevel = Tavern.IsMaxLevel,
            MaxCapacity = Tavern.MaxCapacity,
            NextLevelMercenaryCapacity = Tavern.NextLevelMercenaryCapacity,
            DeliveryTimer = TimerMessageFactory.Create(Tavern.DeliveryTimer),
            HeroClassesFilter = { Tavern.BaseHeroClasses },
            UpgradeForSoftCurrencyPrice = GetTavernRefreshPrice(CurrencyEnum.Soft),
            UpgradeForHardCurrencyPrice = GetTavernRefreshPrice(CurrencyEnum.Hard),
            PriceNextLevelUpgrade = GetTavernUpgradePrice() is { } next ? PriceMessageFactory.Create(next) : null,
            ChancesGeneratingMercenariesAtCurrentLevel = { Tavern.GetChancesGeneratingMercenaries(Tavern.Level) },
            ChancesGeneratingMercenariesAtNextLevel = { Tavern.GetChancesGeneratingMercenaries(Tavern.Level + 1) },
            AddExtraCapacityPrice = PriceMessageFactory.Create(ExtraCapacityPrice),
            ExtraCapacityStep = stuff.GlobalVariables.Tavern.ExtraCapacity,
            CurrentMaxLevelHeroes = Tavern.ParamsAt(Tavern.Level).MaxMercLevel,
            NextMaxLevelHeroes = Tavern.ParamsAt(Tavern.Level + 1).MaxMercLevel,
            AdsAvailabilityTime = GetAdCooldown(modelPlayer.AdCooldowns.GetTavernRefreshMercenaries()),
            HeroesTactics = { Tactics.DescribeDefaults(stuff) },
            AllHeroClasses =
            {
                Tavern.AllHeroClasses.Select(info =>
                    new Msg.HeroClassResponse(info.ClassStuff.Key, info.ClassStuff.Skills, info.BaseClassKey)),
            },
        };
    }

    private bool EnoughCapacityForHero() =>
        modelPlayer.HeroGroups.Sum(group => group.Count) + modelPlayer.Hospital.HeroesHealing.Count < Tavern.MaxCapacity;

    private Price? GetTavernUpgradePrice() =>
        Tavern.IsMaxLevel ? null : stuff.GetUpgradeBuildingPrice(BuildingUpgradeType.Tavern, Tavern.Level + 1);

    private Msg.ChangeTavernCapacityResponse GetTavernCapacity() => new(Tavern.MaxCapacity, Tavern.NextLevelMercenaryCapacity);
}
