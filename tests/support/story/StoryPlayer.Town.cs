/*
 * Turns what the story demands into remote calls that produce, craft, win, hire or get rid of
 * something. ObtainAsync is the centre: it repeats one action after another until the held amount
 * reaches the target, choosing between the manor, the workshop, a tutorial reward and outpost
 * missions. The helpers read Player directly, but change it through CallAsync, which also
 * refreshes activeQuest, and by advancing the game clock. Several of them first assert that their
 * building is open, so a story that needs a locked one fails with the current objective in the
 * message.
 */
using Brassfold.Cinderlot.Model.Quests;
using QuestData = global::Data;

namespace Brassfold.Cinderlot.Tests.Rules.Story;

// Obtains the items, heroes and resources that the story requires.
internal sealed partial class StoryPlayer
{
    private const string Stamp = "questitem_stamp";
    private const int MaxAttempts = 200;
    /// <summary>
    /// CanAfford compares this with the balance before the payment and requires strictly more, so
    /// less than this amount can remain after an upgrade.
    /// </summary>
    private const int MinBalance = 1500;

    /// <summary>
    /// Sorting by id keeps the choice stable between calls, so training goes to the same heroes
    /// instead of being spread over new ones.
    /// </summary>
    private Hero[] MainHeroes => [.. Player.Heroes.OrderBy(hero => hero.Id).Take(4)];

    /// <summary>The missing items that dialogue options of the current objective require, if the player can obtain them in town.</summary>
    private IEnumerable<QuestData.Condition> RequiredItems => guide.GetConditions(objective!, EventID.PlayerHasItem)
        .Where(demand => demand.EntityID == Stamp || IsResource(demand.EntityID, out _) || FindRecipe(demand.EntityID) is not null)
        .Where(demand => Held(demand.EntityID) < demand.Value);

    /// <summary>
    /// Different heroes may meet different demands, since each demand looks for its own hero. A
    /// transition without such demands counts as reachable, because All is true for an empty
    /// sequence.
    /// </summary>
    private bool IsStrongEnoughFor(StoryTransition transition) => guide.GetConditions(transition, EventID.MercenaryStatReq).All(demand =>
        Player.HeroGroups.SelectMany(group => group).Any(hero =>
            hero.CreatureStatsSum[Enum.Parse<StatType>(demand.EntityID, ignoreCase: true)].Value >= (decimal)demand.Value));

    private bool IsOpen(BuildingType building) => !Player.Downtown.Buildings[building].Locked;

    private static bool IsResource(string key, out ResourceEnum resource) => Enum.TryParse(key, out resource);

    private float Held(string key) => IsResource(key, out ResourceEnum resource) ? game.Store(resource).Amount : game.Held(key);

    private void AssertOpen(BuildingType building) => Assert.True(IsOpen(building), $"{objective} needs the locked building {building}");

    /// <summary>
    /// Ignores locked drawings and products that are not items. ObtainAsync then falls through to
    /// tutorials and missions.
    /// </summary>
    private IReceipt? FindRecipe(string itemKey) => Player.Workshop.Receipts.Values
        .FirstOrDefault(recipe => recipe is Drawing { Unlocked: true, Product: ItemProduct product } && product.ItemKey == itemKey);

    /// <summary>Returns the tutorial stage that gives an item, if the player has not completed it yet.</summary>
    private TutorialStagesStuff? FindTutorial(string itemKey) => (
        from gift in game.Stuff.Get<TutorialRewardsStuff>()
        where gift.DropKey == itemKey
        from stage in game.Stuff.Get<TutorialStagesStuff>()
        where stage.Id == gift.Key && Player.Tutorial.TutorialInfos.TryGetValue(stage.Type, out TutorialInfo? tutorial)
            && tutorial.Stage <= stage.Stage
        select stage).FirstOrDefault();

    private async Task ObtainRequiredItemsAsync()
    {
        // RequiredItems is lazy and compares held amounts while it is enumerated. ToArray fixes
        // the list before the calls below change those amounts.
        foreach (QuestData.Condition demand in RequiredItems.ToArray())
            await ObtainAsync(demand.EntityID, (int)demand.Value);
    }

    private async Task ObtainAsync(string key, int amount)
    {
        await DischargeHeroesAsync();
        // A victory token takes one won fight, without a check of the amount held. The fight does
        // not go through CallAsync, so the quest updates must be read here, or activeQuest would
        // be outdated when PlayAsync compares it with the player's quests.
        if (key == nameof(CurrencyEnum.VictoryToken))
        {
            AssertOpen(BuildingType.Arena);
            await game.FightInArenaAsync(win: true);
            ReadQuestUpdates();
            return;
        }

        // The amount is a total, not an addition: with 1 held and 3 wanted, a recipe that yields
        // one item runs twice. Missions may bring nothing for many passes, so the limit turns an
        // endless loop into a failed assertion.
        for (int tries = 0; Held(key) < amount; tries++)
        {
            Assert.True(tries < MaxAttempts, $"The player cannot obtain {key}");
            await (IsResource(key, out ResourceEnum resource) ? ProduceAsync(resource, amount)
                : FindRecipe(key) is { } recipe ? CraftAsync(recipe)
                : FindTutorial(key) is { } tutorial
                    ? CallAsync(Calls.SaveStage, new Msg.TutorialSaveRequest(tutorial.Stage, (int)tutorial.Type))
                : CompleteMissionAsync(key));
        }
    }

    private async Task RemoveAsync(string key)
    {
        if (key == nameof(CurrencyEnum.Exp)) await TrainAsync();

        // Concat is lazy, so each search walks both inventories again. The loop relies on every
        // recycled item having left them, and ends when no item with this key remains.
        IEnumerable<Item> store = Player.Inventory.GeneralInventory.Items.Concat(Player.Inventory.EquipmentInventory.Items);
        while (store.FirstOrDefault(item => item.Key == key) is { } item)
            await CallAsync(Calls.RecycleItem, new Msg.RecycleItemArgs { ItemId = item.Id, Force = true });
    }

    private async Task CraftAsync(IReceipt recipe)
    {
        AssertOpen(BuildingType.Workshop);
        // Equipment is crafted below with Common rarity, so its parts come from the price of the
        // first linked receipt, or of the recipe itself if it has none. The call still names the
        // recipe itself.
        IReceipt plainest = recipe.Product is EquipmentProduct ? recipe.LinkedReceipts.FirstOrDefault() ?? recipe : recipe;
        foreach (ResourcePriceUnit part in plainest.Price.PriceUnits.OfType<ResourcePriceUnit>())
            await ProduceAsync(part.ResourceType, part.Amount);

        await (recipe.Product is EquipmentProduct
            ? CallAsync(Calls.CraftEquipmentItem, new Msg.CraftEquipmentItemArgs(recipe.Key, (int)RarityEnum.Common))
            : CallAsync(Calls.CraftItem, new Msg.CraftItemRequest(recipe.Key, 1)));
    }

    /// <summary>
    /// The amount is the stock to reach: with 50 held, a request for 40 returns at once. A call
    /// works a single shift and does not check the yield, which is why ObtainAsync repeats it.
    /// </summary>
    private async Task ProduceAsync(ResourceEnum resource, int amount)
    {
        if (game.Store(resource).Amount >= amount) return;

        AssertOpen(BuildingType.Manor);
        // Withdraws the workers from all buildings first, so that one is free for the wanted
        // resource.
        foreach (ManorBuilding busy in Player.Manor.Buildings.Values.Where(building => building.Workers > 0))
            await CallAsync(Calls.RemoveWorkerFromBuilding, new Msg.ChangeWorkersCountData(busy.Workers, (int)busy.ResourceType));
        await CallAsync(Calls.AddWorkerIntoBuilding, new Msg.ChangeWorkersCountData(1, (int)resource));
        game.Host.Time.Advance(TimeSpan.FromHours(8));
        await CallAsync(Calls.ManorTimerTick);
    }

    /// <summary>Completes an outpost mission that gives the item. If there is none, waits for new missions.</summary>
    private async Task CompleteMissionAsync(string itemKey)
    {
        AssertOpen(BuildingType.Missions);
        // Training comes before the search because the crews must reach the power that a mission
        // requires.
        await TrainAsync();
        (AvailableMission Job, Hero[] Crew)[] jobs =
        [
            .. from job in Player.Avanpost.AvailableMissions.CurrentObjects
               from crew in Crews([.. Player.Heroes], job.RequireClasses.Count)
               where !job.IsLocked && crew.Sum(hero => hero.PowerValue) >= job.RequirePower
               where job.GetItemsFor(crew.Select(hero => hero.Role)).Any(item => item.Key == itemKey)
               select (job, crew),
        ];
        if (jobs is [var (chosen, workers), ..])
        {
            await CallAsync(Calls.ReserveMission, chosen.Id);
            await CallAsync(Calls.AcceptMission, new Msg.AcceptMissionRequest(workers.Select(hero => hero.Id)));
        }

        game.Host.Time.Advance(TimeSpan.FromHours(25));
        // The pattern matches only if exactly one mission is active. Without a suitable job, the
        // day still passes and the tick below still runs.
        if (Player.Avanpost.ActiveMissions is [var done])
            await CallAsync(
                Calls.CompleteMissions, new Msg.CompleteMissionRequest(new Msg.BaseEndMissionRequest(0, done.CarIndex, true, 0)));
        await CallAsync(Calls.AvanpostTimerTick);
    }

    /// <summary>
    /// Lists each combination of heroes once, because a hero is joined only with those after it.
    /// Heroes A, B, C and two seats give AB, AC and BC. Zero seats give one empty crew, and too few
    /// heroes give none.
    /// </summary>
    private static IEnumerable<Hero[]> Crews(Hero[] heroes, int seats) => seats == 0
        ? [[]]
        : heroes.SelectMany((hero, index) => Crews(heroes[(index + 1)..], seats - 1), Hero[] (hero, others) => [hero, .. others]);

    private async Task HireAsync()
    {
        AssertOpen(BuildingType.Bar);
        // The purchase below does not name a recruit, so the reservation has to come first.
        await CallAsync(Calls.ReserveRecruit, new Msg.ReserveRecruitRequest(Player.Tavern.Recruits.CurrentObjects.First().Id));
        await CallAsync(Calls.BuyHero, new Msg.BuyHeroRequest((int)CurrencyEnum.Soft));
    }

    /// <summary>
    /// Time passes only if somebody is in hospital, so callers can use this freely before other
    /// work.
    /// </summary>
    private async Task DischargeHeroesAsync()
    {
        if (Player.Hospital.HeroesHealing.Count == 0) return;

        game.Host.Time.Advance(TimeSpan.FromDays(1));
        await CallAsync(Calls.ReturnHero, new Msg.CheckForHealedMessage(Player.Hospital.HeroesHealing.Select(patient => patient.Hero.Id)));
    }

    private bool CanAfford(Price price) => game.Balance(CurrencyEnum.Soft) > MinBalance && Player.Wallet.CanPay(price);

    private async Task TrainAsync()
    {
        await DischargeHeroesAsync();
        // Raises the weakest main hero each time, which keeps the levels close together. If the
        // tavern caps that hero's level, an upgrade is bought and the next pass tries again. The
        // loop ends when a master upgrade is due, money is short or there are no heroes.
        while (MainHeroes.MinBy(hero => hero.Level) is { MasterLevelUpgradeRequired: false } weakest
            && Player.Wallet.CanPay(weakest.GenerateLevelUpCost(weakest.Level)))
        {
            Price biggerTavern = game.Stuff.GetUpgradeBuildingPrice(BuildingUpgradeType.Tavern, Player.Tavern.Level + 1);
            if (weakest.Level < Player.Tavern.ParamsAt(Player.Tavern.Level).MaxMercLevel) await CallAsync(Calls.LevelUpHero, weakest.Id);
            else if (CanAfford(biggerTavern)) await CallAsync(Calls.UpgradeTavernLevel);
            else return;
        }
    }
}
