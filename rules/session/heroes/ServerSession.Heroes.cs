using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Levels up and dismisses heroes.
public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.LevelUpHero))]
    public void LevelUpHero(ulong id)
    {
        const string Tag = $"[{nameof(LevelUpHero)}]";
        Hero hero = FindIdleHero(id) ?? throw new InvalidOperationException($"{Tag} heroes not contains hero with id: {id}");
        if (hero.IsMaxLevel) throw new InvalidOperationException($"{Tag} current hero of maximum level. hero id: {id}");
        if (hero.MasterLevelUpgradeRequired)
            throw new InvalidOperationException($"{Tag} current hero of maximum master class level. hero id: {id}");

        int cap = Tavern.ParamsAt(Tavern.Level).MaxMercLevel;
        if (hero.Level >= cap) throw new InvalidOperationException($"{Tag} max tavern allowed hero level reached ({cap}). hero id: {id}");

        Price price = hero.GenerateLevelUpCost(hero.Level);
        if (!wallet.CanPay(price)) throw new InvalidOperationException($"{Tag} can't pay price.\n{price}\n{wallet}");

        wallet.Pay(price, $"Level up hero. hero id: {id}");
        hero.LevelUp();
        Send(Pushes.LevelUpHeroResult, new Msg.LevelUpHeroResponse
        {
            Id = id,
            XPPriceForSubstruct = PriceMessageFactory.Create(price),
            HeroLevel = hero.Level,
            IsMaxHeroLevel = hero.IsMaxLevel,
            NextLevelUpCost = PriceMessageFactory.Create(hero.GenerateLevelUpCost(hero.Level)),
            BaseStats = { Msg.CharacterMessageFactory.GenerateStatsDataToResponse(hero.Stats) },
            LevelWithoutMasterLevelClasses = hero.LevelWithoutMasterLevelClasses,
            IsMaxMasterClassLevel = hero.MasterLevelUpgradeRequired,
            ClassKey = hero.Class,
            Rarity = (int)hero.Rarity,
        });
        modelPlayer.DailyQuests.RegisterEvent(TaskTypeEnum.task_lvlup);
    }

    [RemotingMethod(nameof(Calls.DismissHero))]
    public void DismissHero(ulong id) => Send(Pushes.DismissHeroResult, DismissHeroAndTakeResponse(GetHeroToDismiss(id)));

    [RemotingMethod(nameof(Calls.DismissHeroWithExpandInventory))]
    public Msg.DismissHeroWithExpandInventoryResponse DismissHeroWithExpandInventory(Msg.DismissHeroWithExpandInventoryRequest request)
    {
        Hero hero = GetHeroToDismiss(request.HeroId);
        List<Msg.ExpandInventoryResponse> expansions = UpgradeCapacityInventory(request.UpgradesQuantity, hero.Equipment.Items.Values);
        return new Msg.DismissHeroWithExpandInventoryResponse(DismissHeroAndTakeResponse(hero), expansions);
    }

    private Msg.DismissHeroResponse DismissHeroAndTakeResponse(Hero hero)
    {
        if (!modelPlayer.Inventory.EnoughSpace(hero.Equipment.Items.Values))
            throw new InvalidOperationException($"You don't have enough space in inventory for dismiss hero with id: {hero.Id}");

        int spent = stuff.Get<CharacterLeveling>().Where(row => row.Level <= hero.Level).Sum(row => row.Xp);
        int returned = (int)(spent * stuff.GlobalVariables.Revive.DismissExpCashback);
        modelPlayer.Currencies.Add(CurrencyEnum.Exp, returned, out _);
        Item[] worn = [.. hero.Equipment.Items.Values, .. hero.Talismans.Items.Values];
        ItemsHolder.PutResult put = modelPlayer.Inventory.Put(worn);
        modelPlayer.Heroes.Remove(hero);

        var changes = ItemsHolderChangeMessageFactory.Create(stuff, put);
        return new Msg.DismissHeroResponse(hero.Id, returned, spent - returned, hero.Class, hero.Level, changes);
    }

    private Hero GetHeroToDismiss(ulong id) => FindIdleHero(id)
        ?? throw new InvalidOperationException($"[ServerSession.DismissHero] heroes not contains hero with id: {id}");

    /// <summary>
    /// Finds a free hero. Throws an exception if he is fighting in the arena, because he must not change during a battle.
    /// </summary>
    private Hero? FindIdleHero(ulong id)
    {
        Hero? hero = modelPlayer.Heroes.Find(id);
        if (hero is not null && modelPlayer.Battle.IsFighting(hero)) throw new InvalidOperationException($"Hero {id} is in a battle");
        return hero;
    }

    private Msg.HeroesContainerStartData GetHeroesContainerData() => new(
        modelPlayer.Heroes.Select(GenerateHeroResponse), GetRecruitMessages(),
        Msg.FightCreatureMessageFactory.GenetareCreatureDataForCalculationsResponce(stuff));

    private Msg.HeroResponse GenerateHeroResponse(Hero hero) => Msg.CharacterMessageFactory.Create(hero, stuff);

    /// <summary>Removes all talismans from heroes whose class no longer has enough slots for them. Skips heroes in the hospital.</summary>
    private void ValidateHeroes_OnStarting()
    {
        foreach (Hero hero in modelPlayer.HeroGroups.SelectMany(group => group).Where(hero => !hero.TalismansFit))
        {
            foreach (int index in hero.Talismans.Items.Keys.ToArray())
                UnequipTalisman(hero, index);
        }
    }

    /// <summary>
    /// Heals the free heroes. An update of the tables may have raised their maximum health, and old records contain defeated heroes.
    /// </summary>
    /// <remarks>With developer tools, a hero may have been hurt on purpose, so only defeated heroes are healed.</remarks>
    private void HealHeroes_OnStarting()
    {
        foreach (Hero hero in modelPlayer.Heroes.Where(hero => hero.Health <= 0 || !Context.DeveloperTools))
            hero.Reset();

        // An update of the tables may also have lowered the maximum health of a hero on the map.
        foreach (Hero hero in modelPlayer.Garage.Cars.SelectMany(car => car.ReservedHeroes))
            hero.Health = Math.Min(hero.Health, hero.MaxHealth);
    }

    /// <summary>Frees the cars whose mission no longer exists. Otherwise, these cars and their crews could never be used again.</summary>
    private void ValidateUnreservedHeroes_OnStarting()
    {
        foreach ((int index, Car car) in modelPlayer.Garage.Cars.Index())
        {
            if (car.State != CarState.OnMission || modelPlayer.Avanpost.ActiveMissions.Any(mission => mission.CarIndex == index)) continue;

            modelPlayer.FreeCar(car);
        }
    }
}
